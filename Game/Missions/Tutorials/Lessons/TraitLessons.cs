using Quorvik.Tutorial;
using static LessonParts;
using static TraitUpgradeFunnelSteps;
using Place = TutorialHxWindow;

/// <summary>The tutorials for improving traits.</summary>
static class TraitLessons
{
    const string Choose = "TraitUpgrade_ChooseTrait";

    public static IReadOnlyList<TutorialData> All { get; } =
    [
        new("TraitUpgrade_HubIntro")
        {
            SkipConditions = [Done(Choose)],
            Conditions =
            [
                At(Place.MainHubScreen), HasLookedAround, new FinishedFTUECondition(), new TraitReadyToLevelUpCondition(),
                // The bond level must be high enough, too.
                When(static () => HorseTraitsManager.Instance.AnyHorseHasTraitToBadgeForLevelUp(out _, out _)),
            ],
            Actions =
            [
                new TraitUpgradeFunnelEventAction(FunnelSteps.GameHub_Intro), Say("lesson.traits.ready"),
                new ShowArrowAction("MainHub.StablesScreen", HighlightOrientation.PointLeft), Until(Gone(Place.MainHubScreen)),
                new HideArrowAction(), HideNote(),
            ],
        },
        new(Choose)
        {
            Conditions =
            [
                At(Place.StablesScreen), new FinishedFTUECondition(), new TraitReadyToLevelUpCondition(),
                new TargetExistsCondition("HorseTraits.Ready"),
            ],
            Actions =
            [
                new TraitUpgradeFunnelEventAction(FunnelSteps.Conversation_Intro_Start, sendPreviousScreenDetails: true),
                new ConversationAction("traits_intro"), new TraitUpgradeFunnelEventAction(FunnelSteps.Conversation_Intro_End),
                Until(At(Place.StablesScreen)), new HighlightUpgradableTraitButtonAction("HorseTraits.Trait1", "HorseTraits.Trait2"),
                Until(Gone(Place.StablesScreen)), new HideArrowAction(), new HideDarkenatorAction(),
            ],
        },
        new("TraitUpgrade_TraitSelection")
        {
            Conditions = [LooksAtTrait, Done(Choose)],
            Actions = [new TraitUpgradeFunnelEventAction(FunnelSteps.TraitSelection)],
        },
        // The next tutorial only starts when the player has the required item.
        new("TraitUpgrade_GiveGift")
        {
            Conditions = [LooksAtTrait, Done(Choose), new TargetExistsCondition("HorseTraits.Gift")],
            Actions =
            [
                Say("lesson.traits.gift"), new ShowArrowAction("HorseTraits.Gift"),
                Until(new InvertCondition(LooksAtTrait)),
                new HideArrowAction(), HideNote(),
            ],
        },
    ];

    static ATutorialCondition LooksAtTrait => new TreeFlowCondition("HorseTraitsPopup", TreeFlowConditionType.ScreenVisible);
}

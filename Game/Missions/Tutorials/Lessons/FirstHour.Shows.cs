using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;
using static PlayOrBackFunnelEventAction;

static partial class FirstHour
{
    public const string Show = "first_show";
    const string Trial = "first_trial";
    /// <summary>The stars and tags of the outfit, which change with the blanket.</summary>
    const string Score = "Dressing.Score";
    const int JurySeconds = 5;

    /// <summary>The controls that change the outfit or the horse.</summary>
    static readonly string[] s_outfit = ["Wardrobe.Panel", "Wardrobe.Tools", "Wardrobe.Horses"];

    static readonly ATutorialCondition[] s_withoutShow = [new DressUpSkipCondition()], s_withoutTrial = [new TimeTrialSkipCondition()];

    /// <summary>The first style show. Depending on the experiment, it comes before or after the time trial, or is left out.</summary>
    public static IReadOnlyList<TutorialData> Competition { get; } =
    [
        new("DressUp_IntroConvo")
        {
            SkipConditions = s_withoutShow,
            Conditions = [.. After(Lessons.LastBeforeParting), new ABDressUpStepReadyCondition()],
            Actions =
            [
                .. ToTheRaces(ABBucketSetup.TimeTrialThenDressUp, "lesson.hub.show"),
                // Vessa talks at the ring, so the player is already there afterwards.
                new AnnouncePlaceAction("lesson.way.show"),
                new ConversationAction("first_show")
                {
                    Start = static talk => ConversationPopup.LaunchAt("DressUpCompDressUpScreen", DressHorse(), talk),
                },
                new FunnelEventAction(FunnelSteps.Conversation_DressUp),
            ],
        },
        new(Lessons.FirstShow)
        {
            SkipConditions = s_withoutShow,
            Conditions = After("DressUp_IntroConvo"),
            Actions =
            [
                new AddCustomDressUpCompAction(Show),
                // Vessa has already explained the show, so the player doesn't look for it on the board.
                ComeTo(TutorialHxWindow.DressUpCompDressUpScreen, DressHorse),
                new FunnelEventAction(FunnelSteps.DressChallenge), new FunnelEventAction(FunnelSteps.SelectChallenge_DressUp),
                new FunnelEventAction(FunnelSteps.DressingRoom),
                new SelectLastHorseForDressUpAction(),
                new PutOnBlanketAction(),
                // The player may look for the last star, choose another horse, or go in without any of this.
                new StayAction(TutorialHxWindow.DressUpCompDressUpScreen, new GuideAction(new SubmitDressUpCompAction(),
                    // Above the button, because the text would otherwise cover the legs.
                    new("Wardrobe.Panel", "lesson.show.more") { Choice = s_outfit, NoteTarget = "Dressing.Submit" },
                    new("Dressing.Submit", "lesson.show.submit", FunnelSteps.SubmitOutfit) { Choice = s_outfit, When = HasLegWraps }),
                    DressHorse),
                new RemoveCustomDressUpCompAction(Show),
            ],
        },
        new(Lessons.LastOfDressUp)
        {
            SkipConditions = s_withoutShow,
            Conditions = After(Lessons.FirstShow),
            Actions =
            [
                // If the player left while the reward was shown, there is no entry any more.
                new IfAction(static () => DressUpCompManager.Instance.GetSubmittedComps().Count > 0,
                    new KeepGiftsAction(),
                    new SetDressUpCompTimeRemainingAction(JurySeconds, "Shows.Entry"),
                    // The film after the submission isn't interrupted.
                    new WaitForConditionAction(new InvertCondition(new TreeFlowCondition("DressUpCompSubmittedScreen"))),
                    ComeTo(TutorialHxWindow.DressUpCompSelectScreen),
                    new FunnelEventAction(FunnelSteps.SubmissionComplete),
                    new GuideAction(new CollectDressUpCompAction(),
                        new("Shows.Entries", Step: FunnelSteps.ResultsButton),
                        new("Shows.Entry", "lesson.show.thinking", Index: 0),
                        new("Shows.Collect", Step: FunnelSteps.SelectChallenge_DressUpReward)),
                    new DressUpFunnelEventAction(FunnelSteps.CollectRewards_DressUp),
                    new WaitForConditionAction(RewardsShown), new WaitForConditionAction(new InvertCondition(RewardsShown))),
            ],
        },
    ];

    /// <summary>The first time trial, with plenty of time.</summary>
    public static IReadOnlyList<TutorialData> TimeTrial { get; } =
    [
        new("TimeTrial_IntroConvo")
        {
            SkipConditions = s_withoutTrial,
            Conditions = [.. After(Lessons.LastBeforeParting), new ABTimeTrialStepReadyCondition()],
            Actions =
            [
                .. ToTheRaces(ABBucketSetup.DressUpThenTimeTrial, "lesson.hub.trial"),
                new ConversationAction("first_trial"),
                new FunnelEventAction(FunnelSteps.Conversation_TimeTrial),
            ],
        },
        new(Lessons.LastOfTimeTrial)
        {
            SkipConditions = s_withoutTrial,
            Conditions = After("TimeTrial_IntroConvo"),
            Actions =
            [
                // If the game ended right after the race, its reward is already given, so the race isn't repeated.
                new IfAction(static () => !HasRiddenTrial,
                    new SetTimeTrialOverrideAction(Trial),
                    ComeTo(TutorialHxWindow.GameModesScreen),
                    new GuideAction(new LeaveRideAction(),
                        new("GameModes.TimeTrial", Step: FunnelSteps.TimeTrial),
                        new($"Trial.{Trial}", "lesson.trial.card", FunnelSteps.SelectChallenge_TimeTrial),
                        // Above the map, because beside the arrow the text would cover the horse's name.
                        new("TimeTrialOverview.Ride", "lesson.trial.ride", Aside: true)
                        {
                            IsNoteApart = true, NoteTarget = "TimeTrialOverview.Map",
                        })),
                new SetTimeTrialOverrideAction(Trial, add: false),
                new WaitForConditionAction(new InvertCondition(new InGameCondition())),
                new FunnelEventAction(FunnelSteps.CollectRewards_TimeTrial),
            ],
        },
    ];

    /// <summary>Shows the way from any screen, with the button that the player will need again.</summary>
    /// <param name="again">The variant where the player has already been there.</param>
    /// <param name="note">Says what begins there, because the second time would look like a repetition.</param>
    static ATutorialAction[] ToTheRaces(ABBucketSetup again, string note)
    {
        var newcomers = Enum.GetValues<ABBucketSetup>().Where(bucket => bucket != again).ToList();
        return
        [
            ComeTo(TutorialHxWindow.MainHubScreen),
            new PlayOrBackFunnelEventAction([.. newcomers.Select(bucket => new ABFunnelStep(bucket, FunnelSteps.HomeButton))]),
            new YardButtonAction(TutorialHxWindow.GameModesScreen, note),
            new PlayOrBackFunnelEventAction([.. newcomers.Select(bucket => new ABFunnelStep(bucket, FunnelSteps.PlayButton)),
                new(again, FunnelSteps.PlayButton_2)]),
        ];
    }

    static bool HasRiddenTrial => BalancingManager.Get<TimeTrialTable>().TryGet(Trial, out var trial)
        && TimeTrialManager.Instance.GetStarScoreForSavedTrial(TimeTrialManager.Instance.CurrentTrialType, trial) > 0;

    static ATutorialCondition RewardsShown =>
        new HxTreeFlowCondition(TutorialHxWindow.GenericRewardsPopup, TreeFlowConditionType.ScreenLoaded);

    /// <summary>Dress-up competitions use copies of the horse. In the first one, the gifts are also put on the real horse.</summary>
    sealed class KeepGiftsAction : AInstantAction
    {
        protected override void PerformInstant()
        {
            var entry = DressUpCompManager.Instance.GetSubmittedComps()[0];
            if (PlayerHorseManager.Instance.GetHorse(entry.HorseID) is not { } horse) return;
            foreach (var slot in (ReadOnlySpan<HorseCosmeticSlot>)[HorseCosmeticSlot.Blanket, HorseCosmeticSlot.Boots])
                if (entry.HorseCosmetics.TryGetValue(slot, out string? worn) && worn.Length > 0)
                    HorseCosmeticManager.Instance.EquipCosmetic(horse, worn);
        }
    }

    static object DressHorse() => DressUpCompDetailsScreen.Choose(Show,
        new DressUpCompDressUpScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Horse));

    static bool HasLegWraps() => DressUpCompDressUpScreen.Instance?.EquipHorseCosmeticsUI.HorseEquipSession is { } session
        && session.GetCurrentSelections().GetValueOrDefault(HorseCosmeticSlot.Boots, "").Length > 0;

    /// <summary>
    /// Gives the player a green blanket and leg wraps, and waits until the horse wears the blanket, to show the effect of themes. The
    /// player has to find the wraps alone.
    /// </summary>
    sealed class PutOnBlanketAction : ATutorialAction
    {
        const string Blanket = "blanket_moss_common", LegWraps = "boots_oat_common";

        public override async Task Perform(CancellationToken stop)
        {
            foreach (string gift in (string[])[Blanket, LegWraps])
            {
                string item = BalancingManager.Get<HorseCosmeticDefTable>().Get(gift)!.ItemID;
                if (!Inventory.Instance.HasItemCount(item, 1)) Inventory.Instance.IncrementItem(item, 1, LessonGift.Reason);
            }
            if (DressUpCompDressUpScreen.Instance is not { } screen) return;
            screen.SetEquipMode(ASelectCosmeticsScreen.EquipMode.Horse);
            screen.EquipHorseCosmeticsUI.RefreshUI(refreshCosmeticLists: true, subStatusChanged: false);
            await new GuideAction(new EquipTackAction(EquipTackAction.EquipScreen.DressUp),
                new Way(Blanket, "lesson.show.blanket", FunnelSteps.EquipItem) { LitTarget = Score, FirstSight = FirstSightSeconds })
                .Perform(stop);
            // The end of the guide restores the selection from before it.
            Focus.Select(TutorialTarget.GetTarget(Blanket, isNullOk: true)?.Owner.GetBelow<Selectable>()?.Owner);
        }
    }
}

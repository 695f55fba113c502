using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using static HxFunnelSteps;

/// <summary>
/// The tutorials of the first hour, from the opening film to the free game. The player can't fail in them, and each teaches one thing.
/// </summary>
static partial class FirstHour
{
    /// <summary>The film, the avatar, the name, and the choice of a horse.</summary>
    public static IReadOnlyList<TutorialData> Arrival { get; } =
    [
        new(Lessons.Film)
        {
            Conditions = [new TreeFlowCondition("IntroCutsceneScreen")],
            Actions =
            [
                new IntroCutsceneAction(),
                // The film leads to the wardrobe by itself, before the next tutorial could hide the buttons there.
                LessonParts.Until(LessonParts.When(static () => MenuFrameOverlay.Instance != null)), ClosedFrame(),
            ],
        },
        new(Lessons.FirstOutfit)
        {
            Conditions = After(Lessons.Film),
            Actions =
            [
                ComeTo(TutorialHxWindow.EquipCosmeticsScreen,
                    static () => new ASelectCosmeticsScreen.ContextData(ASelectCosmeticsScreen.EquipMode.Avatar)),
                new FunnelEventAction(FunnelSteps.AvatarCustomisation_Start),
                new WaitForConditionAction(new HxTreeFlowCondition(TutorialHxWindow.RenameAvatarPopup)),
                new AvatarCustomizationFunnelEventAction(FunnelSteps.AvatarCustomisation_Complete),
            ],
        },
        new("Intro_Name")
        {
            Conditions = After(Lessons.FirstOutfit),
            Actions =
            [
                new ChooseNameAction(),
                new FunnelEventAction(FunnelSteps.Naming_Complete),
            ],
        },
        new(Lessons.FirstHorse)
        {
            Conditions = After("Intro_Name"),
            Actions =
            [
                new ChooseFirstHorseAction(),
                new HorseSelectionFunnelEventAction(FunnelSteps.HorseSelection_Complete),
                // Begins below the loading screen.
                new ComeToAction(TutorialHxWindow.GameScreen), HideRideMenus,
                new FunnelEventAction(FunnelSteps.MapLoad_1_End),
                new FirstMissionHUDAnimationAction(fadeInDelay: 2),
            ],
        },
    ];

    /// <summary>Ends when the choice of a horse opens, which may already be open if the player has confirmed the name quickly.</summary>
    sealed class ChooseNameAction : ATutorialAction
    {
        public override async Task Perform(CancellationToken stop)
        {
            var isNamed = new HxTreeFlowCondition(TutorialHxWindow.FTUEChooseHorseScreen);
            await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, stop);
            if (isNamed.IsConditionMet()) return;
            await ClosedFrame().Perform(stop);
            var isAsked = new HxTreeFlowCondition(TutorialHxWindow.RenameAvatarPopup);
            while (!isNamed.IsConditionMet())
            {
                // Whatever closes the question, the player would otherwise be in a yard without a horse.
                await new ComeToAction(TutorialHxWindow.RenameAvatarPopup).Perform(stop);
                await Loop.Until(() => !FlowManager.Instance.IsTransitioning && !isAsked.IsConditionMet(), stop);
            }
        }
    }

    /// <summary>Returns at once when a horse was already chosen.</summary>
    sealed class ChooseFirstHorseAction : ATutorialAction
    {
        static bool HasHorse => PlayerHorseManager.Instance.GetOwnedHorses().Count > 0;

        public override async Task Perform(CancellationToken stop)
        {
            if (!HasHorse) await new ComeToAction(TutorialHxWindow.FTUEChooseHorseScreen).Perform(stop);
            await Loop.Until(static () => HasHorse, stop);
        }
    }
}

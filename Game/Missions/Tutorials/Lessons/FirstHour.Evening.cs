using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>The first level-up, the story and the first purchase of tack. Afterwards the game is open.</summary>
    public static IReadOnlyList<TutorialData> Evening { get; } =
    [
        new("PlayerLevelUp_IntroConvo")
        {
            Conditions = [.. After("DressUp_CollectComp"), .. After("TimeTrial_Complete")],
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(MenuFrameElements.PlayerLevel),
                new LevelButtonAction("lesson.hub.level"), ClosedFrame(),
                new ConversationAction("main.ch00.m04.impact_level_intro"),
                new FunnelEventAction(FunnelSteps.Conversation_RanchLevel),
            ],
        },
        new("PlayerLevelUp_LevelUp")
        {
            Conditions = After("PlayerLevelUp_IntroConvo"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.RanchLevelStart),
                new PlayerLevelUpAction(),
                new GuideAction(new IsLevelCelebratedCondition(), new Way("Feature.StoryHub", "lesson.level.story")),
            ],
        },
        new("Story_FirstMission")
        {
            Conditions = After("PlayerLevelUp_LevelUp"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.StoryHubScreen), ClosedFrame(MenuFrameElements.BackButton),
                new FunnelEventAction(FunnelSteps.StoryScreen),
                new ReadLedgerAction(), ClosedFrame(),
            ],
        },
        new("Wardrobe_IntroConvo")
        {
            Conditions = After("Story_FirstMission"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new YardButtonAction(TutorialHxWindow.EquipCosmeticsScreen, "lesson.hub.wardrobe", isAside: true),
                new ConversationAction("first_wardrobe"),
                new FunnelEventAction(FunnelSteps.Conversation_Wardrobe), new FunnelEventAction(FunnelSteps.Wardrobe),
            ],
        },
        new("Wardrobe_BuyTack")
        {
            Conditions = After("Wardrobe_IntroConvo"),
            Actions = [new BuyTackAction()],
        },
        new("Wardrobe_ClosetLevel")
        {
            Conditions = After("Wardrobe_BuyTack"),
            Actions =
            [
                // The level-up of the closet is shown here; otherwise it would interrupt the last conversation.
                new IfAction(static () => LevelUpManager.Instance.ClosetLevelUpFlowPending,
                    new ComeToAction(TutorialHxWindow.ClosetLevelPopup), ClosedFrame(),
                    new WaitForConditionAction(new IsClosetCelebratedCondition())),
                new FunnelEventAction(FunnelSteps.ClosetLevel),
            ],
        },
        new("FirstHour_OutroConvo")
        {
            Conditions = After("Wardrobe_ClosetLevel"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.ClipboardButton),
                new ConversationAction("first_evening"),
                OpenFrame,
                new FunnelEventAction(FunnelSteps.Conversation_Outro),
                new SetUseRegularBootLoadingUIAction(), new RideFromYardAction(),
            ],
        },
    ];

    /// <summary>Lets the player read until the screen is left. After a while an arrow points at the way back.</summary>
    sealed class ReadLedgerAction : ATutorialAction
    {
        const string Contents = "Story.Contents", Page = "Story.Page", Back = "Frame.BackButton", Note = "lesson.story.mission";
        const float SecondsWithoutArrow = 6;

        public override Task Perform(CancellationToken stop)
        {
            double pointsAt = Clock.Now + SecondsWithoutArrow;
            return new GuideAction(new InvertCondition(new HxTreeFlowCondition(TutorialHxWindow.StoryHubScreen)),
                new(Contents, Note) { Choice = [Contents, Page, Back], NoteTarget = Page },
                new(Back, Note)
                {
                    Choice = [Contents, Page], NoteTarget = Page, IsNoteApart = true, When = () => Clock.Now >= pointsAt,
                }).Perform(stop);
        }
    }

    /// <summary>True when the player has seen the level-up screen.</summary>
    sealed class IsLevelCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() => !LevelUpManager.Instance.PlayerLevelUpFlowPending && HxWindow.Focused is not
            (null or PlayerLevelPopup or PlayerLevelLevelUpPopup or PlayerLevelRewardsPopup or PlayerLevelFeatureUnlockedPopup);
    }

    /// <summary>True when the player has seen the level-up screen of the closet.</summary>
    sealed class IsClosetCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() => !LevelUpManager.Instance.ClosetLevelUpFlowPending;
    }

    /// <summary>Starts the first free ride in the yard, instead of the place where the tutorials ended.</summary>
    sealed class RideFromYardAction : AInstantAction
    {
        protected override void PerformInstant() => ScoutingManager.Instance.MovePlayerToYard();
    }
}

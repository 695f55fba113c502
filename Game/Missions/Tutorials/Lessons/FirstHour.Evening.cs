using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>The first purchase of tack, the first level-up and a question about reminders. Afterwards the game is open.</summary>
    public static IReadOnlyList<TutorialData> Evening { get; } =
    [
        new("Wardrobe_IntroConvo")
        {
            Conditions = [.. After("DressUp_CollectComp"), .. After("TimeTrial_Complete")],
            Actions =
            [
                // A short ride between the screens of the races and those of the wardrobe.
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new YardButtonAction(TutorialHxWindow.GameScreen, "lesson.board.ride", "MainHub.Ride"),
                new EnableMissionPOIAction(RaceBoard, conversationID: WardrobeTalk, conversationCharacter: ConversationCharacter.Vessa),
                new SetMissionTextAction("lesson.board.ride"),
                new RideToAction(RaceBoard),
                new SetMissionTextAction(),
                new TalkThereAction(WardrobeTalk),
                new FunnelEventAction(FunnelSteps.Conversation_Wardrobe), new FunnelEventAction(FunnelSteps.Wardrobe),
                new RestorePlayerHorseControlAction(), new DisableMissionPOIAction(RaceBoard),
            ],
        },
        new(BuyTackAction.ID)
        {
            Conditions = After("Wardrobe_IntroConvo"),
            Actions = [new BuyTackAction()],
        },
        new("Wardrobe_ClosetLevel")
        {
            Conditions = After(BuyTackAction.ID),
            // The screen of the new closet level opens when the player comes home from a later ride: there are enough windows here.
            Actions = [new FunnelEventAction(FunnelSteps.ClosetLevel)],
        },
        new("PlayerLevelUp_IntroConvo")
        {
            Conditions = After("Wardrobe_ClosetLevel"),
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
                // The player can go back from the list of levels, and from the story, to which the card of the new feature leads.
                new MenuFrameOverrideAction(menuFrameState: MenuFrameElements.BackButton | MenuFrameElements.DisableVelqorID,
                    applyImmediately: false),
                new WaitForConditionAction(new IsLevelCelebratedCondition()),
            ],
        },
        new("FirstHour_Reminders")
        {
            // Saved games of earlier versions may have completed the first hour without this part.
            SkipConditions = [LessonParts.Any(new HasAskedForNotificationPermissionsCondition(), new FinishedFTUECondition())],
            Conditions = [.. After("PlayerLevelUp_LevelUp"), .. After("Wardrobe_ClosetLevel")],
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(), .. FirstSight,
                new EnableNotificationsAction(), new NotificationFunnelEventAction(FunnelSteps.NotificationPopup),
            ],
        },
        new("FirstHour_OutroConvo")
        {
            Conditions = After("FirstHour_Reminders"),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.MainHubScreen), ClosedFrame(),
                new FunnelEventAction(FunnelSteps.ClipboardButton),
                // After the conversation, the yard shows all buttons of its frame.
                new MenuFrameOverrideAction(MenuFrameOverrideAction.OverrideAction.Clear),
                new ConversationAction("first_evening"),
                new FunnelEventAction(FunnelSteps.Conversation_Outro),
                new SetUseRegularBootLoadingUIAction(),
            ],
        },
    ];

    const string RaceBoard = "race_board", WardrobeTalk = "first_wardrobe";

    /// <summary>True when the player has seen the new level and the windows after it.</summary>
    sealed class IsLevelCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() =>
            !LevelUpManager.Instance.PlayerLevelUpFlowPending && HxWindow.Focused is MainHubScreen or GameScreen;
    }

    /// <summary>Shows the way to a place until the player has arrived there.</summary>
    sealed class RideToAction(string poiID) : ATutorialAction
    {
        /// <summary>Height of the marker above the ground, in metres.</summary>
        const float AboveGround = 3.4f;

        public override async Task Perform(CancellationToken stop)
        {
            var guide = new WayfindableComponent { ShowArrow = true };
            var marker = new SceneObject("Way", new(0, AboveGround, 0)) { guide };
            if (PointOfInterestManager.Instance.GetPointOfInterestInstances(poiID) is [var point, ..]) point.Owner.Add(marker);
            guide.EnableWayfindable(true);
            try { await new ForceInteractWithPOIAction(poiID, isStep: false).Perform(stop); }
            finally { marker.Destroy(); }
        }
    }
}

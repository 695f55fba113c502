using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    /// <summary>A short ride to Vessa, and the first purchase of tack.</summary>
    public static IReadOnlyList<TutorialData> TackRoom { get; } =
    [
        new("Wardrobe_IntroConvo")
        {
            Conditions = [.. After(Lessons.LastBeforeParting), .. After(Lessons.LastOfDressUp)],
            Actions =
            [
                ComeTo(TutorialHxWindow.MainHubScreen),
                new YardButtonAction(TutorialHxWindow.GameScreen, "lesson.board.ride", "MainHub.Ride"),
                HideRideMenus,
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
            // The rewards lead to the closet's new level. After a restart, it opens in the yard.
            Actions =
            [
                new FunnelEventAction(FunnelSteps.ClosetLevel),
                new GuideAction(LessonParts.When(HasSeenClosetLevel), new Way("LevelList.Close") { IsBright = true }),
            ],
        },
    ];

    /// <summary>The first level-up, after the first time trial.</summary>
    public static IReadOnlyList<TutorialData> FirstLevel { get; } =
    [
        new(Lessons.LevelTalk)
        {
            // The conversation begins when the player leaves the trial. Players without a trial have it at the end.
            Conditions = [LessonParts.Any(new ConversationLaunchedCondition(LevelTalk), LessonParts.When(IsReadyForLevel))],
            Actions =
            [
                new LevelTalkAction(),
                new FunnelEventAction(FunnelSteps.Conversation_RanchLevel),
            ],
        },
        new("PlayerLevelUp_LevelUp")
        {
            Conditions = After(Lessons.LevelTalk),
            Actions =
            [
                // After a restart, the new level isn't shown again.
                new IfAction(IsLevelOwed,
                    ComeTo(TutorialHxWindow.PlayerLevelPopup),
                    new FunnelEventAction(FunnelSteps.RanchLevelStart),
                    new PlayerLevelUpAction()),
                // The player can go back from the list of levels, and from the story, to which the card of the new feature leads.
                new MenuFrameOverrideAction(menuFrameState: MenuFrameElements.BackButton | MenuFrameElements.DisableVelqorID,
                    applyImmediately: false),
                new WaitForConditionAction(new IsLevelCelebratedCondition()),
            ],
        },
    ];

    static bool IsLevelOwed() =>
        PlayerXPManager.Instance.GetPlayerLevel() == 1 || LevelUpManager.Instance.PlayerLevelUpFlowPending;

    /// <summary>After the start, the yard first opens the new level by itself.</summary>
    static bool HasSeenClosetLevel() => HxWindow.Focused switch
    {
        MainHubScreen yard => !yard.InputShield.Active && !HxDeepLinkManager.Instance.IsDeepLinking,
        EquipCosmeticsScreen => !LevelUpManager.Instance.ClosetLevelUpFlowPending,
        var other => other is GameScreen,
    };

    static readonly ATutorialCondition[] s_beforeLevel =
        [.. After(Lessons.LastOfDressUp), .. After(Lessons.LastOfTimeTrial), .. After("Wardrobe_ClosetLevel")];

    static bool IsReadyForLevel()
    {
        foreach (var part in s_beforeLevel)
            if (!part.IsConditionMet()) return false;
        return true;
    }

    /// <summary>A question about reminders. Afterwards the game is open.</summary>
    public static IReadOnlyList<TutorialData> Evening { get; } =
    [
        new("FirstHour_Reminders")
        {
            // Saved games of earlier versions may have completed the first hour without this part.
            SkipConditions = [LessonParts.Any(new HasAskedForNotificationPermissionsCondition(), new FinishedFTUECondition())],
            Conditions = [.. After("PlayerLevelUp_LevelUp"), .. After("Wardrobe_ClosetLevel")],
            Actions =
            [
                // The back button was only for the list of levels and the story.
                ComeTo(TutorialHxWindow.MainHubScreen), ClosedFrame(), .. FirstSight,
                new EnableNotificationsAction(), new NotificationFunnelEventAction(FunnelSteps.NotificationPopup),
            ],
        },
        new(Lessons.LastOfFirstHour)
        {
            Conditions = After("FirstHour_Reminders"),
            Actions =
            [
                ComeTo(TutorialHxWindow.MainHubScreen),
                new FunnelEventAction(FunnelSteps.ClipboardButton),
                // After the conversation, the yard shows all buttons of its frame.
                new MenuFrameOverrideAction(MenuFrameOverrideAction.OverrideAction.Clear),
                new ConversationAction("first_evening"),
                new FunnelEventAction(FunnelSteps.Conversation_Outro),
                new SetUseRegularBootLoadingUIAction(),
            ],
        },
    ];

    const string RaceBoard = "race_board", WardrobeTalk = "first_wardrobe", LevelTalk = TimeTrialManager.FIRST_EXIT_CONVERSATION;

    /// <summary>Waits for the end of the conversation about levels; starts it if it isn't open.</summary>
    sealed class LevelTalkAction : ATutorialAction
    {
        public override async Task Perform(CancellationToken stop)
        {
            bool isOpen = ConversationPopup.CurrentConversationID == LevelTalk;
            if (!isOpen) await ComeTo(TutorialHxWindow.MainHubScreen).Perform(stop);
            await new ConversationAction(LevelTalk, launchConversation: !isOpen).Perform(stop);
        }
    }

    /// <summary>
    /// True when the player has seen the new level and the windows after it, and stays in the yard. The way from a ride to the map also
    /// leads through the yard.
    /// </summary>
    sealed class IsLevelCelebratedCondition : ATutorialCondition
    {
        public override bool IsConditionMet() =>
            LevelUpManager.Instance.GetLastPlayerLevelProcessed() > 1 && HxWindow.Focused is MainHubScreen
            && !FlowManager.Instance.IsTransitioning;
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

using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using static GuideAction;
using static HxFunnelSteps;

static partial class FirstHour
{
    public const string GateTalk = "first_gate", Willow = "picnic_willow";
    const string Gate = "lunessas_gate", Thistle = "thistle";
    const float MissionSeconds = 4.5f;

    /// <summary>The first ride, the gate, and the first wild horse.</summary>
    public static IReadOnlyList<TutorialData> WildHorse { get; } =
    [
        new(Lessons.FirstRide)
        {
            Conditions = After(Lessons.FirstHorse),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.GameScreen), HideRideMenus,
                new EnableMissionPOIAction(Gate, conversationID: GateTalk),
                // The instruction takes the place of the mission.
                new WaitForSecondsAction(MissionSeconds, TimeKind.Game),
                new SetMissionTextAction("lesson.gate.ride"),
                new ForceInteractWithPOIAction(Gate),
                new SetMissionTextAction(),
            ],
        },
        new(Lessons.GateTalk)
        {
            Conditions = After(Lessons.FirstRide),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.GameScreen), HideRideMenus,
                new TalkThereAction(GateTalk),
                new FunnelEventAction(FunnelSteps.Conversation_Intro),
                new RestorePlayerHorseControlAction(), new DisableMissionPOIAction(Gate),
            ],
        },
        new(Lessons.FirstScouting)
        {
            Conditions = After(Lessons.GateTalk),
            Actions =
            [
                ComeTo(TutorialHxWindow.ScoutScreen, static () => new ScoutScreen.ContextData(ShowScoutMenu: true)),
                new FunnelEventAction(FunnelSteps.MapLoad_2_End),
                new OnboardingSlidesAction(OnboardingSlides.Scouting),
                new GuideAction(new PerformScoutAction(Thistle, "horse_name.thistle", Willow),
                    new("Map.Look", "lesson.map.open"), new("Map.Scout", "lesson.map.look", Aside: true)),
                new FunnelEventAction(FunnelSteps.FirstScout),
            ],
        },
        new("RescueHorse_TrackHorse")
        {
            Conditions = After(Lessons.FirstScouting),
            Actions =
            [
                ComeTo(TutorialHxWindow.ScoutScreen),
                new GuideAction(new TrackHorseAction(),
                    // After a look, the map opens the horse's page by itself.
                    new("ScoutedHorse", "lesson.map.horse", Index: 0)
                    {
                        When = static () => HxWindow.Focused is not ScoutScreen { ShowsHorses: true },
                    },
                    new("Map.Follow", Step: FunnelSteps.FirstTrack, Aside: true)),
                // Not beside the arrow, because the text would cover the button with which the player follows the horse.
                new GuideAction(TutorialHxWindow.GameScreen,
                    new Way("Map.Ride", "lesson.map.ride", FunnelSteps.RideButton, Aside: true) { IsNoteApart = true }),
                HideRideMenus,
                new FunnelEventAction(FunnelSteps.MapLoad_3),
            ],
        },
        new(Lessons.ThistleTalk)
        {
            Conditions = After("RescueHorse_TrackHorse"),
            Actions = [new ComeToAction(TutorialHxWindow.GameScreen), HideRideMenus, new ConversationAction("first_thistle")],
        },
        new("RescueHorse_Corral")
        {
            Conditions = After(Lessons.ThistleTalk),
            Actions =
            [
                new ComeToAction(TutorialHxWindow.GameScreen), HideRideMenus,
                new CorralHorseAction
                {
                    SearchForHorseInstructionKey = "lesson.thistle.search", BefriendHorseInstructionKey = "lesson.thistle.near",
                    GetIntoRingInstructionKey = "lesson.thistle.away", StayInRingInstructionKey = "lesson.thistle.stay",
                    // Almost as large as the distance at which the horse is lost.
                    CorrallingRingSizeMultiplier = 1.2f,
                    WayfinderSprite = static () => Skin.Icon("heart"),
                    // The usual sign for a followed horse leads to its circle. This one is for players who don't find the horse there, or
                    // are twice as far away as in the beginning.
                    ShowWayfinderIfNotFoundDuration = 90, ShowWayfinderIfDistanceRatioIncreasedBy = 4,
                    // A short delay, because a fast player could reach the horse before reading the explanation.
                    ShowCorrallingSlideDelay = 0.4f,
                },
            ],
        },
        new(Lessons.FirstFriend)
        {
            Conditions = After("RescueHorse_Corral"),
            Actions =
            [
                new FunnelEventAction(FunnelSteps.RescueButton),
                ComeTo(TutorialHxWindow.ScoutCorralledHorsesScreen),
                new GuideAction(new TransferHorseToRehabAction(),
                    new Way("Friends.BringHome", "lesson.thistle.home", FunnelSteps.RescueHorse, Aside: true)
                    {
                        FirstSight = FirstSightSeconds,
                    }),
                new WalkHomeAction(),
            ],
        },
    ];

    /// <summary>Shows how the horse comes along, unless the player has left the gate or restarted the game since it came home.</summary>
    sealed class WalkHomeAction : ATutorialAction
    {
        public override Task Perform(CancellationToken stop) =>
            HxWindow.Focused is ScoutCorralledHorsesScreen { HighlightedHorse: not null } gate ? gate.WalkHome(stop) : Task.CompletedTask;
    }

    /// <summary>
    /// Starts the conversation as if the player had pressed the key. After a restart the player may be elsewhere; then the conversation
    /// starts there.
    /// </summary>
    sealed class TalkThereAction(string conversationID) : ATutorialAction
    {
        public override async Task Perform(CancellationToken stop)
        {
            var ended = new ConversationAction(conversationID, launchConversation: false).Perform(stop);
            // The player may have pressed the key for it in this moment, which also halts the horse.
            await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, stop);
            if (ConversationPopup.CurrentConversationID != conversationID && !ended.IsCompleted)
            {
                var near = GameplaySystemsManager.GetSystem<PlayerInteractionManager>();
                if (near?.GetClosestInteractable()?.PointOfInterest?.ConvoID == conversationID) near.OnInteract();
                else ConversationPopup.Launch(conversationID);
            }
            await ended;
        }
    }
}

using Quorvik.Tutorial;
using static BarrelRacingFunnelSteps;
using static LessonParts;
using Place = TutorialHxWindow;

/// <summary>The tutorials for barrel races.</summary>
sealed class BarrelLessons() : ARaceLessons<FunnelSteps>("BarrelRace", GameMode.BarrelRacing, Place.BarrelRacingSelectScreen,
    Place.BarrelRacingOverviewScreen, Place.BarrelRacingResultsScreen)
{
    const string One = BarrelRacingManager.FTUE_COURSE_ONE_ID, Two = BarrelRacingManager.FTUE_COURSE_TWO_ID,
        Three = BarrelRacingManager.FTUE_COURSE_THREE_ID;

    public const string FirstCourse = "onboarding_course_01", IntroTalk = "BarrelRace_IntroConvo";

    /// <summary>Time scale while the player looks for the key, so that the turn isn't missed.</summary>
    const float Slow = 0.08f;
    const float Blend = 0.3f;

    public static IReadOnlyList<TutorialData> All { get; } = new BarrelLessons().Write();

    protected override ATutorialAction Count(FunnelSteps step) => new BarrelRacingFunnelEventAction(step);
    protected override ATutorialAction FinishRace() => new FinishBarrelRaceAction();
    protected override bool IsPlaying => BarrelRacingManager.Instance.IsPlaying;

    List<TutorialData> Write() =>
    [
        Talk(Intro, Place.BarrelRacingSelectScreen, "",
            Count(FunnelSteps.Conversation_Intro_Start), new ConversationAction("barrels_intro"),
            Count(FunnelSteps.Conversation_Intro_End)),
        Choose(0, Intro, One, FunnelSteps.SelectRace_1, more: PointAtRide("BarrelRacingOverview.Ride")),
        Race(One, Intro, Course(FirstCourse), FunnelSteps.RaceStart_1, FunnelSteps.CollectRewards_1, FunnelSteps.RewardPopUp_1,
            new SetDelayCountdownFlagAction(true), Until(At(Place.GameScreen)), Count(FunnelSteps.BarrelDirectionText),
            new SequentialContextualNoteAction("lesson.barrels.rings", "lesson.barrels.look"), new SetDelayCountdownFlagAction(false),
            new FirstTurnAction(), HideNote()),
        Choose(1, One, Two, FunnelSteps.SelectRace_2),
        Race(Two, One, Course("onboarding_course_02"), FunnelSteps.RaceStart_2, FunnelSteps.CollectRewards_2, FunnelSteps.RewardPopUp_2,
            Until(Turning(0)), new ControlTimePauseAction(true, Blend, Slow), Say("lesson.barrels.sharp"),
            Until(Any(new BarrelRaceHardTurnActiveCondition(), Straight)), new ControlTimePauseAction(false, Blend),
            Say("lesson.barrels.breath"), Until(Turning(1)), HideNote()),
        Choose(2, Two, Three, FunnelSteps.SelectRace_3),
        .. Dress(Two, Three, FunnelSteps.BestDressTab, FunnelSteps.SelectCloset, FunnelSteps.EquipSaddle, FunnelSteps.ConfirmEquip),
        Race(Three, Two, Course("onboarding_course_03"), FunnelSteps.RaceStart_3, FunnelSteps.CollectRewards_3, FunnelSteps.RewardPopUp_3,
            Say("lesson.barrels.enjoy"), Until(Turning(0)), HideNote()),
        Talk(BarrelRacingManager.FTUE_FINAL_STEP_ID, Place.BarrelRacingSelectScreen, Three,
            new ConversationAction("barrels_outro"), Count(FunnelSteps.Conversation_Outro_End)),
    ];

    /// <summary>Explains the first turn until it is complete; from the beginning if the race starts again.</summary>
    sealed class FirstTurnAction : ATutorialAction
    {
        public override async Task Perform(CancellationToken stop)
        {
            for (string shown = ""; BarrelRacingToyManager.CurrentBarrelIndex == 0; await Loop.NextFrame(stop))
            {
                string hint = BarrelRacingToyManager.HasEnteredCurrentBarrel ? "lesson.barrels.round" : "lesson.barrels.steer";
                if (hint != shown) await Say(shown = hint).Perform(stop);
            }
        }
    }

    static ATutorialCondition Course(string id) => new BarrelRaceLevelCondition(id);
    /// <summary>True when the first barrel is complete.</summary>
    static ATutorialCondition Straight => new InvertCondition(new BarrelRaceCurrentBarrelCondition(0));
    /// <summary>Also true when the race has ended, because its time may run out.</summary>
    static ATutorialCondition Turning(int barrel) => Any(new BarrelRaceCurrentBarrelCondition(barrel), At(Place.BarrelRacingResultsScreen));
}

using Quorvik.Tutorial;
using static FlagChaseFunnelSteps;
using static LessonParts;
using Place = TutorialHxWindow;

/// <summary>The tutorials for flag chases.</summary>
sealed class FlagLessons() : ARaceLessons<FunnelSteps>("FlagChase", GameMode.FlagChase, Place.FlagChaseSelectScreen,
    Place.FlagChaseOverviewScreen, Place.FlagChaseResultsScreen)
{
    const string Colours = "FlagChase_ColoursConvo",
        One = FlagChaseManager.FTUE_RACE_ONE_ID, Two = FlagChaseManager.FTUE_RACE_TWO_ID, Three = FlagChaseManager.FTUE_RACE_THREE_ID;

    /// <summary>How long a hint stays after the start of the race, in seconds.</summary>
    const float Read = 8;

    public static IReadOnlyList<TutorialData> All { get; } = new FlagLessons().Write();

    protected override ATutorialAction Count(FunnelSteps step) => new FlagChaseFunnelEventAction(step);
    protected override ATutorialAction FinishRace() => new FinishFlagChaseAction();
    protected override bool IsPlaying => FlagChaseManager.Instance.IsPlaying;

    List<TutorialData> Write() =>
    [
        Talk(Intro, Place.FlagChaseSelectScreen, "",
            Count(FunnelSteps.Conversation_Intro_Start), new ConversationAction("flags_intro"), Count(FunnelSteps.Conversation_Intro_End)),
        Choose(0, Intro, One, FunnelSteps.SelectRace_1, more: PointAtRide("FlagChaseOverview.Ride")),
        Race(One, Intro, Unless(One), FunnelSteps.RaceStart_1, FunnelSteps.CollectRewards_1, FunnelSteps.RewardPopUp_1,
            [.. BeforeStart(Count(FunnelSteps.CheckpointText), new SequentialContextualNoteAction("lesson.flags.follow")),
                Say("lesson.flags.line"), new WaitForSecondsAction(Read, TimeKind.Game), HideNote()]),
        Choose(1, One, Two, FunnelSteps.SelectRace_2, before: FunnelSteps.Continue_1),
        Race(Two, One, Unless(Two), FunnelSteps.RaceStart_2, FunnelSteps.CollectRewards_2, FunnelSteps.RewardPopUp_2,
            BeforeStart(Count(FunnelSteps.FlagText_1), new SequentialContextualNoteAction("lesson.flags.few"),
                Count(FunnelSteps.FlagText_2), new SequentialContextualNoteAction("lesson.flags.out"),
                Count(FunnelSteps.FlagText_3), new SequentialContextualNoteAction("lesson.flags.ways"))),
        Choose(2, Two, Three, FunnelSteps.SelectRace_3, before: FunnelSteps.Continue_2),
        Talk(Colours, Place.FlagChaseOverviewScreen, Two, Count(FunnelSteps.Conversation_Spirit), new ConversationAction("flags_colours")),
        .. Dress(Colours, Three, FunnelSteps.SpiritText, FunnelSteps.SelectCloset, FunnelSteps.EquipSaddle, FunnelSteps.ConfirmEquip),
        Race(Three, Two, Unless(Three), FunnelSteps.RaceStart_3, FunnelSteps.CollectRewards_3, FunnelSteps.RewardPopUp_3),
        new("FlagChase_Prize")
        {
            SkipConditions = [Done(FlagChaseManager.FTUE_FINAL_STEP_ID)],
            Conditions = [new TreeFlowCondition("NPCCommunityBonusPopup"), Done(Three)],
            Actions = [Count(FunnelSteps.SpiritRewards)],
        },
        Talk(FlagChaseManager.FTUE_FINAL_STEP_ID, Place.FlagChaseSelectScreen, Three,
            Count(FunnelSteps.Continue_3), Count(FunnelSteps.Conversation_Outro_Start), new ConversationAction("flags_outro"),
            Count(FunnelSteps.Conversation_Outro_End), new FlagChaseRefreshCoursesAction()),
    ];

    /// <summary>The countdown is stopped during explanations.</summary>
    static ATutorialAction[] BeforeStart(params ATutorialAction[] words) =>
        [new FlagChaseFreezeCountdownAction(true), Until(At(Place.GameScreen)), .. words, new FlagChaseFreezeCountdownAction(false)];

    static ATutorialCondition Unless(string lesson) => new InvertCondition(Done(lesson));
}

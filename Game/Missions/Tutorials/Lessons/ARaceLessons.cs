using Quorvik.Tutorial;
using static LessonParts;
using Place = TutorialHxWindow;

/// <summary>
/// What Yolet's lessons have in common: three races, one thing to learn in each. What was ridden to its end stays; the hints of a race that
/// was left begin again.
/// </summary>
/// <param name="name">How the ids of these lessons begin.</param>
abstract class ARaceLessons<T>(string name, GameMode mode, Place select, Place overview, Place results)
    where T : struct, Enum
{
    /// <summary>Comes with the second lesson, for the third.</summary>
    protected const string Saddle = "saddle_oak_common";

    protected string Intro => $"{name}_IntroConvo";
    /// <summary>The player wears what the lesson brought.</summary>
    static ATutorialCondition WearsSaddle => new IsFlagChaseTackEquippedCondition(HorseCosmeticSlot.Saddle, Saddle);

    /// <summary>Notes that the player has come so far.</summary>
    protected abstract ATutorialAction Count(T step);
    protected abstract ATutorialAction FinishRace();
    /// <summary>From the way into a race until it is ridden or left.</summary>
    protected abstract bool IsPlaying { get; }

    /// <summary>Yolet has something to say before the first race, or after the last.</summary>
    protected TutorialData Talk(string id, Place place, string after, params ATutorialAction[] steps) => new(id)
    {
        Conditions = after.Length > 0 ? [At(place), Done(after), new FinishedFTUECondition()] : [At(place), new FinishedFTUECondition()],
        Actions = steps,
    };

    /// <summary>Comes each time until its lesson is ridden.</summary>
    protected TutorialData Hint(string id, string after, string lesson, ATutorialCondition when, params ATutorialAction[] steps) => new(id)
    {
        SaveOnComplete = false, SkipConditions = [Done(lesson)], Conditions = [when, Done(after), new FinishedFTUECondition()],
        Actions = [new CacheActiveTutorialIDAction(id), .. steps],
    };

    /// <summary>Points at the card of a lesson.</summary>
    /// <param name="before">The player is back from the last one.</param>
    protected TutorialData Choose(int number, string after, string lesson, T chosen, T before = default, ATutorialAction[]? more = null) =>
        Hint($"{name}_SelectRace{number + 1}", after, lesson, At(select),
        [
            .. before.Equals(default(T)) ? Array.Empty<ATutorialAction>() : [Count(before)],
            new ShowArrowAction($"{select.ToString().Replace("Screen", "")}.Step{number}Glow", HighlightOrientation.PointUp),
            Until(At(overview)), new HideArrowAction(), Count(chosen), .. more ?? [],
        ]);

    protected ATutorialAction[] PointAtRide(string target) => [new ShowArrowAction(target), Until(Gone(overview)), new HideArrowAction()];

    /// <summary>Over at the finish, whatever the clock says.</summary>
    protected TutorialData Race(string id, string after, ATutorialCondition course, T start, T collect, T rewards,
        params ATutorialAction[] steps) => new(id)
    {
        Conditions =
        [
            new GameModeCondition(mode), new HxTreeFlowCondition(Place.GameScreen, TreeFlowConditionType.ScreenLoaded),
            When(() => IsPlaying), course, Done(after),
        ],
        Actions =
        [
            new CacheActiveTutorialIDAction(id), Count(start), .. steps, FinishRace(), Hush(),
            // The race still counts as a lesson while it is scored.
            new WaitForFramesAction(), new CompleteTutorialAction(id), new ClearCachedActiveTutorialIDsActions(),
            // A flag chase is only over when its rewards are asked for.
            Until(Any(At(results), At(Place.GenericRewardsPopup), At(select), At(Place.MainHubScreen))),
            Until(Gone(results)), Count(collect), Until(Gone(Place.GenericRewardsPopup)), Count(rewards),
        ],
    };

    /// <summary>From the theme of the third race to a horse who wears it.</summary>
    protected IEnumerable<TutorialData> Dress(string after, string lesson, T theme, T closet, T equip, T confirm)
    {
        string showTack = $"{name}_ShowTack", chooseSaddle = $"{name}_ChooseSaddle";
        yield return Hint(showTack, after, lesson, At(overview),
            Count(theme), Say("lesson.tack.theme"), new ShowArrowAction("CommunityCourse.Tack"), Until(Gone(overview)),
            new HideArrowAction(), Hush());
        yield return Hint(chooseSaddle, showTack, lesson, At(Place.NPCCommunityCosmeticsScreen),
            Count(closet), Say("lesson.tack.saddle"), new FlagChaseScrollToTackAction(Saddle), new ShowArrowAction(Saddle),
            Until(Any(WearsSaddle, Gone(Place.NPCCommunityCosmeticsScreen))), new HideArrowAction(), Hush());
        yield return Hint($"{name}_ConfirmSaddle", chooseSaddle, lesson, WearsSaddle,
            Count(equip), Say("lesson.tack.confirm"), new ShowArrowAction("NPCCommunityCosmetics.Confirm"),
            Until(Gone(Place.NPCCommunityCosmeticsScreen)), new HideArrowAction(), Hush(), Count(confirm));
    }
}

using Quorvik.Tutorial;

/// <summary>What lessons are made of, in few words.</summary>
static class LessonParts
{
    /// <summary>The player is there, and can see it.</summary>
    public static ATutorialCondition At(TutorialHxWindow place) => new HxTreeFlowCondition(place);
    /// <summary>Nothing of that place can be pressed any more.</summary>
    public static ATutorialCondition Gone(TutorialHxWindow place) => new InvertCondition(At(place));
    /// <summary>When the game has just started, what waits at home comes first, and would end a hint before it is read.</summary>
    public static ATutorialCondition HasLookedAround => When(static () => MainHubScreen.Instance is { InputShield.Active: false });
    public static ATutorialCondition Done(string tutorialId) => new TutorialCompletedCondition(tutorialId);
    public static ATutorialCondition Any(ATutorialCondition first, params ReadOnlySpan<ATutorialCondition> others)
    {
        foreach (var other in others) first = new OrCondition(first, other);
        return first;
    }

    public static ATutorialCondition When(Func<bool> test) => new Test(test);

    public static ATutorialAction Until(ATutorialCondition condition) => new WaitForConditionAction(condition);
    /// <summary>Not signed: who teaches is known.</summary>
    public static ATutorialAction Say(string key) => new ContextualNoteAction(key, showPimsySignature: false);
    public static ATutorialAction Hush() => new ContextualNoteAction(showNote: false, showPimsySignature: false);

    sealed class Test(Func<bool> test) : ATutorialCondition
    {
        public override bool IsConditionMet() => test();
    }
}

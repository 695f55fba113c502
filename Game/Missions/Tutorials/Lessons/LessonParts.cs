using Quorvik.Tutorial;

/// <summary>Short names for common parts of tutorials.</summary>
static class LessonParts
{
    /// <summary>True when the screen is open and visible.</summary>
    public static ATutorialCondition At(TutorialHxWindow place) => new HxTreeFlowCondition(place);
    /// <summary>True when the screen is closed.</summary>
    public static ATutorialCondition Gone(TutorialHxWindow place) => new InvertCondition(At(place));
    /// <summary>After the start, the main hub first shows what is new, which would interrupt a hint.</summary>
    public static ATutorialCondition HasLookedAround => When(static () => MainHubScreen.Instance is { InputShield.Active: false });
    public static ATutorialCondition Done(string tutorialId) => new TutorialCompletedCondition(tutorialId);
    public static ATutorialCondition Any(ATutorialCondition first, params ReadOnlySpan<ATutorialCondition> others)
    {
        foreach (var other in others) first = new OrCondition(first, other);
        return first;
    }

    public static ATutorialCondition When(Func<bool> test) => new Test(test);

    public static ATutorialAction Until(ATutorialCondition condition) => new WaitForConditionAction(condition);
    /// <summary>Shown without a signature, because the teaching character is known.</summary>
    public static ATutorialAction Say(string key) => new ContextualNoteAction(key, showPimsySignature: false);
    public static ATutorialAction HideNote() => new ContextualNoteAction(showNote: false, showPimsySignature: false);

    sealed class Test(Func<bool> test) : ATutorialCondition
    {
        public override bool IsConditionMet() => test();
    }
}

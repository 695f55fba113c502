namespace Quorvik.Tutorial;

/// <summary>A tutorial: when it starts, and its steps in order. Its id stands in saved games.</summary>
public sealed class TutorialData(string tutorialId)
{
    public string TutorialId => tutorialId;
    /// <summary>When there are any and all hold, the tutorial is over before it has begun.</summary>
    public IReadOnlyList<ATutorialCondition> SkipConditions { get; init; } = [];
    /// <summary>All must hold; without any it starts as soon as no other one runs.</summary>
    public IReadOnlyList<ATutorialCondition> Conditions { get; init; } = [];
    public IReadOnlyList<ATutorialAction> Actions { get; init; } = [];
    /// <summary>Otherwise it comes again the next time the game is loaded.</summary>
    public bool SaveOnComplete { get; init; } = true;
    /// <summary>Off, it never starts and counts as finished.</summary>
    public bool IsEnabled { get; init; } = true;
}

/// <summary>Where a tutorial stands.</summary>
public enum TutorialStates { Idle, Running, UnsavedComplete, Completed }

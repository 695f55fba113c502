namespace Quorvik.Tutorial;

/// <summary>A tutorial with its start conditions and steps. The id is stored in saved games.</summary>
public sealed class TutorialData(string tutorialId)
{
    public string TutorialId => tutorialId;
    /// <summary>If there are any and all are true, the tutorial is marked as complete without being shown.</summary>
    public IReadOnlyList<ATutorialCondition> SkipConditions { get; init; } = [];
    /// <summary>All must be true. Without conditions it starts as soon as no other tutorial is running.</summary>
    public IReadOnlyList<ATutorialCondition> Conditions { get; init; } = [];
    public IReadOnlyList<ATutorialAction> Actions { get; init; } = [];
    /// <summary>If false, the tutorial is shown again after the next start of the game.</summary>
    public bool SaveOnComplete { get; init; } = true;
    /// <summary>If false, it never starts and counts as complete.</summary>
    public bool IsEnabled { get; init; } = true;
}

/// <summary>The state of a tutorial.</summary>
public enum TutorialStates { Idle, Running, UnsavedComplete, Completed }

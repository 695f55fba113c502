namespace Quorvik.Cheat;

/// <summary>Something that has a button in the developers' menu.</summary>
public interface ICreatesCheatButton
{
    string Label { get; }
    /// <summary>The names of the groups above it, with "/" between them; empty for the first page of the menu.</summary>
    string Path { get; }
    /// <summary>Lower ones stand first, equal ones by their label.</summary>
    int Priority { get; }
    /// <summary>The rule that says whether the button is offered now; empty for always.</summary>
    string ValidatorKey { get; }
    string TintKey { get; }
}

/// <summary>A place that the menu can open.</summary>
public interface IShowable
{
    string Label { get; }
    string TintKey { get; }
    bool IsValid { get; }
    string FullPath { get; }
}

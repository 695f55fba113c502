namespace Quorvik.Cheat;

/// <summary>Something that has a button in the developer menu.</summary>
public interface ICreatesCheatButton
{
    string Label { get; }
    /// <summary>The names of its groups, separated by "/"; empty for the main menu.</summary>
    string Path { get; }
    /// <summary>Lower numbers come first; equal ones are sorted by label.</summary>
    int Priority { get; }
    /// <summary>The condition under which the button is available; empty for always.</summary>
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

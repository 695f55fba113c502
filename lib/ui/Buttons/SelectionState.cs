namespace Quorvik.UI;

/// <summary>The visual state of a button: one of the first five values, combined with ToggleOn for toggles that are on.</summary>
[Flags]
public enum SelectionState { Normal = 1, Highlighted = 2, Pressed = 4, Selected = 8, Disabled = 16, ToggleOn = 32 }

namespace Quorvik.UI;

/// <summary>How a button presents itself: one of the first five, and with a toggle whether it is on.</summary>
[Flags]
public enum SelectionState { Normal = 1, Highlighted = 2, Pressed = 4, Selected = 8, Disabled = 16, ToggleOn = 32 }

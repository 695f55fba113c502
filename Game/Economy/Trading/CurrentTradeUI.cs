using Quorvik.Core;

/// <summary>Will show one swap: what goes in, what comes out, and the button.</summary>
sealed class CurrentTradeUI : Component;

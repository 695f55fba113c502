/// <summary>Will show money, energy and levels around the menus.</summary>
sealed class MenuFrameOverlay
{
    /// <summary>Null while there is none.</summary>
    public static MenuFrameOverlay? Instance => null;

    /// <summary>The counters hold still until they are let go, and then show what there is.</summary>
    public void SuppressFrameAmountUpdates(bool suppress) { }
    public void SuppressXPUpdates(bool suppress) { }

    /// <summary>Lets all that has been started fly to its counter, counts up, and then runs the action.</summary>
    public async Task DoFlyUpSequenceWithAmountLerping(Action? completion) => completion?.Invoke();
    public async Task DoXPEarnedSequence(bool playerXP) { }
}

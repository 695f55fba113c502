using Quorvik.UI;

/// <summary>Fades all that a button is made of while it can't be used.</summary>
sealed class PaleWhenLocked(CanvasGroup all) : SuperButtonVisualHandler
{
    public override void OnSelectionStateChanged(SelectionState state, int buttonType, bool immediate) =>
        all.Alpha = (state & SelectionState.Disabled) != 0 ? 0.45f : 1;
}

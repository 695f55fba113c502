namespace Quorvik.RateGame;

/// <summary>The store's own dialog for rating the game.</summary>
public abstract class ARateGamePrompt
{
    public abstract bool IsPopupNativeAvailable();
    public abstract void OpenNativePopup();
}

/// <summary>For stores without such a dialog.</summary>
public sealed class RateGamePrompt_Mock : ARateGamePrompt
{
    public override bool IsPopupNativeAvailable() => false;
    public override void OpenNativePopup() { }
}

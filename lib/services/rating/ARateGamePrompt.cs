namespace Quorvik.RateGame;

/// <summary>A store's own question for stars.</summary>
public abstract class ARateGamePrompt
{
    public abstract bool IsPopupNativeAvailable();
    public abstract void OpenNativePopup();
}

/// <summary>There is none here.</summary>
public sealed class RateGamePrompt_Mock : ARateGamePrompt
{
    public override bool IsPopupNativeAvailable() => false;
    public override void OpenNativePopup() { }
}

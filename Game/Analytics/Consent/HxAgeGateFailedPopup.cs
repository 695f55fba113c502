using Quorvik.Consent;
using Quorvik.Core;
using Quorvik.StandIns;

/// <summary>Tells a child who is too young that the game can't be played yet. The game doesn't go on from here.</summary>
sealed class HxAgeGateFailedPopup : Component
{
    public void Button_ContactUs() => Browser.Follow(Links.CustomerSupport());
    public void Button_DeleteAccount() => ConsentManager.Instance.OpenManageDataLink();
}

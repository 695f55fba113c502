using Quorvik.Consent;
using Quorvik.Core;
using Quorvik.Platform;

/// <summary>Tells a small child, kindly, that the game is not for her yet. There is no way on from here.</summary>
sealed class HxAgeGateFailedPopup : Component
{
    public void Button_ContactUs() => Browser.Follow(Links.CustomerSupport());
    public void Button_DeleteAccount() => ConsentManager.Instance.OpenManageDataLink();
}

using Quorvik.Core;

/// <summary>Will know that there is nothing to advertise.</summary>
sealed class HxAdvertising : SceneSingleton<HxAdvertising>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    public bool ShouldShowOfferwall() => false;
    public void ShowOfferwall(string? placement) { }
}

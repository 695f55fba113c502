using Quorvik.UI;

/// <summary>Lies over the chosen entry in a developer's run, for notes on it. By itself it shows nothing.</summary>
sealed class CollectionDebugOverlay : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible) { }
}

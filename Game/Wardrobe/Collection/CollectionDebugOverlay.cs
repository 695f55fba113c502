using Quorvik.UI;

/// <summary>An overlay for notes on the selected entry during development. It shows nothing by itself.</summary>
sealed class CollectionDebugOverlay : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible) { }
}

using Quorvik.UI;

/// <summary>What it is called.</summary>
sealed class CollectibleNameComponent(ASmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible) => text.Text = collectible.GetLocalisedName();
}

using Quorvik.UI;

/// <summary>Shows the name of an entry.</summary>
sealed class CollectibleNameComponent(ASmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible) => text.Text = collectible.GetLocalisedName();
}

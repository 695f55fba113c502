using Quorvik.UI;

/// <summary>The closet level from which on horses can have it.</summary>
sealed class CollectibleMinClosetLevelComponent(LocaliseSmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        if (collectible.MinClosetLevel > 0) text.UpdateParameters(Utils.GetNumberString(collectible.MinClosetLevel));
    }
}

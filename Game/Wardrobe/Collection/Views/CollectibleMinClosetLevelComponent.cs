using Quorvik.UI;

/// <summary>Shows the closet level from which horses can have this feature.</summary>
sealed class CollectibleMinClosetLevelComponent(LocaliseSmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        if (collectible is IClosetLevelLockedCollectible { MinClosetLevel: > 0 and var level })
            text.UpdateParameters(Utils.GetNumberString(level));
    }
}

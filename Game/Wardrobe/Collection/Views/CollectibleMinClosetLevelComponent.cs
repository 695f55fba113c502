using Quorvik.UI;

/// <summary>The closet level from which on horses can have it.</summary>
sealed class CollectibleMinClosetLevelComponent(LocaliseSmartText text) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        if (collectible is IClosetLevelLockedCollectible { MinClosetLevel: > 0 and var level })
            text.UpdateParameters(Utils.GetNumberString(level));
    }
}

using Quorvik.UI;

/// <summary>Shows what belongs to one of its kinds: a thing is on when any of the masks that it stands under holds the kind.</summary>
sealed class CollectibleSetActiveForTypeMultipleComponent(params (CollectibleType Type, SceneObject[] Objects)[] objectsByType)
    : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        foreach (var (_, things) in objectsByType)
            foreach (var thing in things) thing.Active = false;
        foreach (var (type, things) in objectsByType)
            if (collectible.CollectibleType.LiesWithin(type))
                foreach (var thing in things) thing.Active = true;
    }
}

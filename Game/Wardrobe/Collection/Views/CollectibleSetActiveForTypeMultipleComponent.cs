using Quorvik.UI;

/// <summary>Shows the objects for the entry's type. An object in several lists is visible if any of its masks contains the type.</summary>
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

using Quorvik.UI;

/// <summary>Marks what only the story brings, as long as it hasn't.</summary>
sealed class CollectionStoryLockedState(params SceneObject[] storyLockedObjects) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        bool isLocked = collectible.UnlockMode == UnlockSource.Story && collectible.IsLocked();
        foreach (var thing in storyLockedObjects) thing.Active = isLocked;
    }
}

using Quorvik.UI;

/// <summary>Marks entries that only the story brings and that the player doesn't have yet.</summary>
sealed class CollectionStoryLockedState(params SceneObject[] storyLockedObjects) : Component, IInformationView<ICollectible>
{
    public void Show(ICollectible collectible)
    {
        bool isLocked = collectible.UnlockMode == UnlockSource.Story && collectible.IsLocked();
        foreach (var thing in storyLockedObjects) thing.Active = isLocked;
    }
}

using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Shows different objects for each state of a step.</summary>
sealed class CollectibleRewardTrackObjectComponent(ByStep<SceneObject[]> objects) : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var things in (SceneObject[][])[objects.NotReached, objects.ReadyToCollect, objects.Collected])
            foreach (var thing in things) thing.Active = false;
        foreach (var thing in objects.Of(step)) thing.Active = true;
    }
}

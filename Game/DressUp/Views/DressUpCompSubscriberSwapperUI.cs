using Quorvik.UI;

/// <summary>Switches between the looks for members' entries and others.</summary>
sealed class DressUpCompSubscriberSwapperUI : Component, IInformationView<DressUpCompsModel.SubmittedDressUpComp>
{
    public IReadOnlyList<SceneObject> SubscriberObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> StandardObjects { get; init; } = [];

    public void Show(DressUpCompsModel.SubmittedDressUpComp entry)
    {
        foreach (var thing in SubscriberObjects) thing.Active = entry.IsSubscriberEvent;
        foreach (var thing in StandardObjects) thing.Active = !entry.IsSubscriberEvent;
    }
}

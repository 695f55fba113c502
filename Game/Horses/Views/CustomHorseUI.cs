using Quorvik.UI;

/// <summary>Marks a predefined horse of the story. Without separate objects, the view shows and hides its own object.</summary>
sealed class CustomHorseUI : Component, IInformationView<HorseModel>
{
    public IReadOnlyList<SceneObject> CustomHorseObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> NotCustomHorseObjects { get; init; } = [];
    public bool Ignore { get; init; }

    public void Show(HorseModel horse)
    {
        if (Ignore) return;
        bool isOfStory = horse.IsCustomHorseFromObjective;
        if (CustomHorseObjects.Count + NotCustomHorseObjects.Count == 0) Owner.Active = isOfStory;
        foreach (var thing in CustomHorseObjects) thing.Active = isOfStory;
        foreach (var thing in NotCustomHorseObjects) thing.Active = !isOfStory;
    }
}

using Quorvik.UI;

/// <summary>Marks a competition that a mission requires.</summary>
sealed class DressUpCustomCompUI : Component, IInformationView<DressUpCompDef>
{
    public IReadOnlyList<SceneObject> CustomUI { get; init; } = [];
    public IReadOnlyList<SceneObject> NonCustomUI { get; init; } = [];

    public void Show(DressUpCompDef compDef)
    {
        bool isCustom = DressUpCompManager.Instance.IsCustomDressUpComp(compDef.ID);
        foreach (var thing in CustomUI) thing.Active = isCustom;
        foreach (var thing in NonCustomUI) thing.Active = !isCustom;
    }
}

using Quorvik.UI;

/// <summary>Tells whom a competition is for: everybody, the story, or members.</summary>
sealed class DressUpCompTypeSwapperUI : Component, IInformationView<DressUpCompManager.CurrentDressUpComp>
{
    public IReadOnlyList<SceneObject> StandardCompObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> CustomCompObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> SubCompObjects { get; init; } = [];

    public void Show(DressUpCompManager.CurrentDressUpComp comp)
    {
        foreach (var list in (ReadOnlySpan<IReadOnlyList<SceneObject>>)[StandardCompObjects, CustomCompObjects, SubCompObjects])
            foreach (var thing in list) thing.Active = false;
        var shown = comp.IsSubComp ? SubCompObjects
            : DressUpCompManager.Instance.IsCustomComp(comp.CompDef.ID) ? CustomCompObjects : StandardCompObjects;
        foreach (var thing in shown) thing.Active = true;
    }
}

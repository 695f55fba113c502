using Quorvik.UI;

/// <summary>Switches between the looks for normal competitions, those of the story, and those for members.</summary>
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

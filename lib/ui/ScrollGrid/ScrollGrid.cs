namespace Quorvik.UI;

/// <summary>A list or grid without groups. It can have any number of items.</summary>
public sealed class ScrollGrid : AScrollGrid
{
    /// <summary>Templates to show while there is no provider, each of them once.</summary>
    public IReadOnlyList<Prefab> DefaultObjects { get; init; } = [];

    /// <summary>Setting another provider scrolls back to the start.</summary>
    public IScrollGridProvider? Provider
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ResetAll(resetScrollPosition: true);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (DefaultObjects.Count > 0) Provider ??= new DefaultProvider(DefaultObjects);
    }

    public override bool IsProviderSet => Provider != null;
    internal override int GroupCount => 1;
    internal override int ItemCount(int group) => Provider!.ScrollGridItemCount();
    internal override bool TryGetPreferredSize(int group, int item, out float size) =>
        IsHorizontal ? Provider!.TryGetPreferredScrollGridObjectWidth(item, out size)
        : Provider!.TryGetPreferredScrollGridObjectHeight(item, out size);
    private protected override Prefab TemplateOf(in ObjMeta thing) => Provider!.ScrollGridTemplate(thing.ItemIndex);
    private protected override void Update(ScrollGridObject cell, in ObjMeta thing) =>
        Provider!.UpdateScrollGridObject(cell, thing.ItemIndex);
    private protected override void Hidden(ScrollGridObject cell) => Provider!.ScrollGridObjectHidden(cell);

    sealed class DefaultProvider(IReadOnlyList<Prefab> objects) : IScrollGridProvider
    {
        public int ScrollGridItemCount() => objects.Count;
        public Prefab ScrollGridTemplate(int itemIndex) => objects[itemIndex];
        public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) { }
    }
}

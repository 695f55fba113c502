namespace Quorvik.UI;

/// <summary>A list or grid of any length.</summary>
public sealed class ScrollGrid : AScrollGrid
{
    /// <summary>Setting another one shows it from the beginning.</summary>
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

    public override bool IsProviderSet => Provider != null;
    internal override int GroupCount => 1;
    internal override int ItemCount(int group) => Provider!.ScrollGridItemCount();
    internal override float? PreferredSize(int group, int item) => Provider!.PreferredSize(item);
    private protected override Prefab TemplateOf(in ObjMeta thing) => Provider!.ScrollGridTemplate(thing.ItemIndex);
    private protected override void Update(ScrollGridObject cell, in ObjMeta thing) =>
        Provider!.UpdateScrollGridObject(cell, thing.ItemIndex);
    private protected override void Hidden(ScrollGridObject cell) => Provider!.ScrollGridObjectHidden(cell);
}

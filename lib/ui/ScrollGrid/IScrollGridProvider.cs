namespace Quorvik.UI;

/// <summary>Tells a grid what it shows.</summary>
public interface IScrollGridProvider
{
    int ScrollGridItemCount();
    /// <summary>A prefab with a ScrollGridObject.</summary>
    Prefab ScrollGridTemplate(int itemIndex);
    /// <summary>For items that are larger or smaller than their template; a grid asks for the size along its scrolling.</summary>
    bool TryGetPreferredScrollGridObjectWidth(int itemIndex, out float width) => Template.Decides(out width);
    bool TryGetPreferredScrollGridObjectHeight(int itemIndex, out float height) => Template.Decides(out height);

    /// <summary>Puts an item into a cell, which may have shown another one.</summary>
    void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex);
    /// <summary>The cell is out of use.</summary>
    void ScrollGridObjectHidden(ScrollGridObject cell) { }
}

/// <summary>Tells a grid what it shows, group by group.</summary>
public interface IGroupedScrollGridProvider
{
    int ScrollGridGroupCount();
    int ScrollGridItemCount(int groupIndex);
    /// <summary>A prefab with a ScrollGridGroup.</summary>
    Prefab ScrollGridGroupTemplate(int groupIndex);
    /// <summary>A prefab with a ScrollGridObject.</summary>
    Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex);

    bool TryGetPreferredScrollGridGroupHeaderHeight(int groupIndex, out float height) => Template.Decides(out height);
    bool TryGetPreferredScrollGridGroupFooterHeight(int groupIndex, out float height) => Template.Decides(out height);
    bool TryGetPreferredScrollGridObjectWidth(int groupIndex, int itemIndex, out float width) => Template.Decides(out width);
    bool TryGetPreferredScrollGridObjectHeight(int groupIndex, int itemIndex, out float height) => Template.Decides(out height);

    void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) { }
    void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex);
    void ScrollGridGroupHidden(ScrollGridGroup group) { }
    void ScrollGridObjectHidden(ScrollGridObject cell) { }
}

file static class Template
{
    public static bool Decides(out float size)
    {
        size = 0;
        return false;
    }
}

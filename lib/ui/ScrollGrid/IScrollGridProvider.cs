namespace Quorvik.UI;

/// <summary>Provides the items of a grid.</summary>
public interface IScrollGridProvider
{
    int ScrollGridItemCount();
    /// <summary>Returns a prefab with a ScrollGridObject.</summary>
    Prefab ScrollGridTemplate(int itemIndex);
    /// <summary>
    /// For items that are larger or smaller than their template. The grid only asks for the size in the direction of scrolling.
    /// </summary>
    bool TryGetPreferredScrollGridObjectWidth(int itemIndex, out float width) => Template.Decides(out width);
    bool TryGetPreferredScrollGridObjectHeight(int itemIndex, out float height) => Template.Decides(out height);

    /// <summary>Shows an item in a cell. The cell may have shown another item before.</summary>
    void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex);
    /// <summary>Called when a cell is no longer used.</summary>
    void ScrollGridObjectHidden(ScrollGridObject cell) { }
}

/// <summary>Provides the items of a grid with groups.</summary>
public interface IGroupedScrollGridProvider
{
    int ScrollGridGroupCount();
    int ScrollGridItemCount(int groupIndex);
    /// <summary>Returns a prefab with a ScrollGridGroup.</summary>
    Prefab ScrollGridGroupTemplate(int groupIndex);
    /// <summary>Returns a prefab with a ScrollGridObject.</summary>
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

/// <summary>The default answer of providers: the size of the template is used.</summary>
file static class Template
{
    public static bool Decides(out float size)
    {
        size = 0;
        return false;
    }
}

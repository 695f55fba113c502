namespace Quorvik.UI;

/// <summary>Tells a grid what it shows.</summary>
public interface IScrollGridProvider
{
    int ScrollGridItemCount();
    /// <summary>A prefab with a ScrollGridObject.</summary>
    Prefab ScrollGridTemplate(int itemIndex);
    /// <summary>For items that are larger or smaller than their template; along the way of the scrolling only.</summary>
    float? PreferredSize(int itemIndex) => null;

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

    float? PreferredHeaderHeight(int groupIndex) => null;
    float? PreferredFooterHeight(int groupIndex) => null;
    float? PreferredSize(int groupIndex, int itemIndex) => null;

    void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) { }
    void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex);
    void ScrollGridGroupHidden(ScrollGridGroup group) { }
    void ScrollGridObjectHidden(ScrollGridObject cell) { }
}

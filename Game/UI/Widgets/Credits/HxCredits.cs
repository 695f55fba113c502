using Quorvik.UI;

/// <summary>Shows the credits in an endless loop: `new HxCredits(data).Build()`.</summary>
sealed class HxCredits(CreditsData data, CreditsData? licensorData = null) : IGroupedScrollGridProvider
{
    static readonly Prefab s_group = Prefab.Of(static () => new Box("Category") { new ScrollGridGroup() }),
        s_header = Prefab.Of(CreditsHeaderScrollGridObject.Build), s_entry = Prefab.Of(CreditsEntryScrollGridObject.Build),
        s_image = Prefab.Of(CreditsImageScrollGridObject.Build);

    readonly List<CreditsCategory> m_categories = [.. Categories(data, licensorData)];
    GroupedScrollGrid? m_scrollGrid;

    /// <summary>Called each time the end of the credits was reached.</summary>
    public Action? OnCreditsFinish { get; init; }

    public Box Build()
    {
        var view = new AutoLoopingScrollRect
        {
            Content = null!, OnLoop = OnCreditsFinish, ConstantVelocity = 150,
            DirectionalControlMoveForce = 1200, DirectionalControlMaxVelocity = 600,
        };
        m_scrollGrid = new() { Provider = this, GroupSpacing = 2 * Gap.Wide, CellSpacing = new(Gap.Tight) };
        var list = ScrollLists.Of(m_scrollGrid, view);
        list.Add(new CreditsKeys(view));
        return list;
    }

    static IEnumerable<CreditsCategory> Categories(CreditsData data, CreditsData? licensorData)
    {
        yield return Pictured(data.GameLogo, data.GameTitle);
        yield return Names(data.CoreTeamStringKey, data.CoreTeam);
        yield return Names(data.SupportTeamStringKey, data.SupportAndPublishing);
        yield return Names(data.ManagementTeamStringKey, data.Management);
        // Double names are split at the hyphen into two lines.
        if (licensorData is { SpecialThanks.Count: > 0 })
            yield return Names(licensorData.SpecialThanksStringKey,
                [.. licensorData.SpecialThanks.Select(static name => name.Replace('-', '\n'))]);
        if (data.SpecialThanks.Count > 0) yield return Names(data.SpecialThanksStringKey, data.SpecialThanks);
        foreach (var (logo, text) in data.ThirdPartyAttributions) yield return Pictured(logo, text);
        yield return Pictured(data.QuorvikLogo, data.QuorvikNoticeString);
        if (data.BrandNotice.Length > 0) yield return Line(data.BrandNotice);
    }

    static CreditsCategory Names(string headerKey, IReadOnlyList<string> names) =>
        new(names.Count, item => names[item], HeaderKey: headerKey);

    static CreditsCategory Pictured(CreditsData.PreferredWidthImage image, string text) => new(1, _ => text, _ => image);
    static CreditsCategory Line(string text) => new(1, _ => text);

    int IGroupedScrollGridProvider.ScrollGridGroupCount() => m_categories.Count;
    int IGroupedScrollGridProvider.ScrollGridItemCount(int groupIndex) => m_categories[groupIndex].GetObjectCount();
    Prefab IGroupedScrollGridProvider.ScrollGridGroupTemplate(int groupIndex) => s_group;
    Prefab IGroupedScrollGridProvider.ScrollGridObjectTemplate(int groupIndex, int itemIndex) =>
        m_categories[groupIndex].GetTypeForIndex(itemIndex) switch
        {
            CreditsCategory.EntryType.Header => s_header,
            CreditsCategory.EntryType.Image => s_image,
            _ => s_entry,
        };

    /// <summary>The first heading is as high as the view, so that the credits begin below it.</summary>
    bool IGroupedScrollGridProvider.TryGetPreferredScrollGridGroupHeaderHeight(int groupIndex, out float height)
    {
        height = groupIndex == 0 ? m_scrollGrid!.ViewRect.Rect.Height : 0;
        return groupIndex == 0;
    }

    bool IGroupedScrollGridProvider.TryGetPreferredScrollGridObjectHeight(int groupIndex, int itemIndex, out float height)
    {
        var category = m_categories[groupIndex];
        bool isImage = category.GetTypeForIndex(itemIndex) == CreditsCategory.EntryType.Image;
        height = isImage ? category.GetImage!(category.ItemAt(itemIndex)).PreferredHeight : 0;
        return isImage;
    }

    void IGroupedScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        var category = m_categories[groupIndex];
        if (cell is CreditsHeaderScrollGridObject header) header.Populate(category.HeaderKey);
        else if (cell is CreditsEntryScrollGridObject entry) entry.Populate(category.GetEntry(category.ItemAt(itemIndex)));
        else if (cell is CreditsImageScrollGridObject image) image.Populate(category.GetImage!(category.ItemAt(itemIndex)));
    }

    /// <summary>Items below a heading, each with an optional image above its text.</summary>
    readonly record struct CreditsCategory(int ItemCount, Func<int, string> GetEntry,
        Func<int, CreditsData.PreferredWidthImage>? GetImage = null, string HeaderKey = "")
    {
        public enum EntryType { Header, Entry, Image }

        bool HasHeader => HeaderKey.Length > 0;
        bool AlternateImageAndText => GetImage != null;
        int HeaderCount => HasHeader ? 1 : 0;
        int ObjectsPerItem => AlternateImageAndText ? 2 : 1;

        public int GetObjectCount() => HeaderCount + ItemCount * ObjectsPerItem;
        public int ItemAt(int index) => (index - HeaderCount) / ObjectsPerItem;

        public EntryType GetTypeForIndex(int index)
        {
            if (index < HeaderCount) return EntryType.Header;
            return AlternateImageAndText && (index - HeaderCount) % 2 == 0 ? EntryType.Image : EntryType.Entry;
        }
    }
}

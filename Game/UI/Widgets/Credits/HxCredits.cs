using Quorvik.UI;

/// <summary>Lets the credits roll by, again and again: `new HxCredits(data).Build()`.</summary>
sealed class HxCredits(CreditsData data, CreditsData? licensorData = null) : IGroupedScrollGridProvider
{
    readonly List<CreditsCategory> m_categories = Categories(data, licensorData);
    GroupedScrollGrid? m_scrollGrid;

    /// <summary>Told whenever all have passed.</summary>
    public Action? OnCreditsFinish { get; init; }

    public Box Build()
    {
        var view = new AutoLoopingScrollRect
        {
            Content = null!, OnLoop = OnCreditsFinish, DirectionalControlMoveForce = 1200, DirectionalControlMaxVelocity = 600,
        };
        m_scrollGrid = new() { Provider = this, GroupSpacing = 2 * Gap.Wide, CellSpacing = new(Gap.Tight) };
        var list = ScrollLists.Of(m_scrollGrid, view);
        list.Add(new CreditsKeys(view));
        return list;
    }

    /// <summary>A list without names has no heading either.</summary>
    static List<CreditsCategory> Categories(CreditsData data, CreditsData? licensorData)
    {
        var all = new List<CreditsCategory> { new("", [data.GameLogo, data.GameTitle]) };
        AddNames("credits.core_team", data.CoreTeam);
        AddNames("credits.support", data.SupportAndPublishing);
        AddNames("credits.management", data.Management);
        // Two names joined by a hyphen stand on two lines.
        AddNames("credits.thanks", [.. (licensorData?.SpecialThanks ?? []).Select(static name => name.Replace('-', '\n'))]);
        AddNames("credits.thanks", data.SpecialThanks);
        foreach (var (logo, text) in data.ThirdPartyAttributions) all.Add(new("", logo.Image == null ? [text] : [logo, text]));
        all.Add(new("", [data.QuorvikLogo, data.QuorvikNoticeString]));
        if (data.BrandNotice.Length > 0) all.Add(new("", [data.BrandNotice]));
        return all;

        void AddNames(string headerKey, IReadOnlyList<string> names)
        {
            if (names.Count > 0) all.Add(new(headerKey, [.. names]));
        }
    }

    int IGroupedScrollGridProvider.ScrollGridGroupCount() => m_categories.Count;
    int IGroupedScrollGridProvider.ScrollGridItemCount(int groupIndex) => m_categories[groupIndex].Entries.Length;
    Prefab IGroupedScrollGridProvider.ScrollGridGroupTemplate(int groupIndex) =>
        Prefab.Of(m_categories[groupIndex].HeaderKey == "" ? Plain : Headed);
    Prefab IGroupedScrollGridProvider.ScrollGridObjectTemplate(int groupIndex, int itemIndex) =>
        Prefab.Of(m_categories[groupIndex].Entries[itemIndex] is string ? Entry : Picture);

    /// <summary>The roll begins below the view.</summary>
    float? IGroupedScrollGridProvider.PreferredHeaderHeight(int groupIndex) =>
        groupIndex == 0 ? m_scrollGrid!.ScrollRect.Transform.Rect.Height : null;

    float? IGroupedScrollGridProvider.PreferredSize(int groupIndex, int itemIndex) =>
        m_categories[groupIndex].Entries[itemIndex] is CreditsData.PreferredWidthImage image ? image.PreferredHeight : null;

    void IGroupedScrollGridProvider.UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex) =>
        group.Owner.GetBelow<LocaliseSmartText>()?.Key = m_categories[groupIndex].HeaderKey;

    void IGroupedScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex)
    {
        if (m_categories[groupIndex].Entries[itemIndex] is not CreditsData.PreferredWidthImage image)
        {
            cell.Owner.Get<ASmartText>()!.Text = (string)m_categories[groupIndex].Entries[itemIndex];
            return;
        }
        var shown = cell.Owner.GetBelow<Image>()!;
        (shown.Sprite, shown.Enabled) = (image.Image, image.Image != null);
        shown.Transform.SizeDelta = new(image.PreferredWidth, image.PreferredHeight);
    }

    static Box Headed() => new("Category")
    {
        new ScrollGridGroup { HeaderHeight = 64 },
        new Box("Heading", Pin.Along(Side.Top, 64)) { Ui.Heading(Words.Of("credits.core_team"), TextSize.Title) },
    };

    static Box Plain() => new("Category") { new ScrollGridGroup() };

    static Box Entry()
    {
        var entry = Ui.Text("", TextSize.Heading);
        entry.Transform.Pin = Pin.At(Align.Centre, 800, 40);
        entry.Add(new ScrollGridObject { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize });
        return entry;
    }

    static Box Picture() => new("Picture", Pin.At(Align.Centre, 800, 32))
    {
        new ScrollGridObject { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize, VerticalAnchor = ScrollGridObject.Anchor.ExpandSize },
        new Box("Image", Pin.At(Align.Centre, 32, 32)) { new Image { KeepAspect = true, TakesPointers = false } },
    };

    /// <summary>Entries are names and pictures.</summary>
    readonly record struct CreditsCategory(string HeaderKey, object[] Entries);
}

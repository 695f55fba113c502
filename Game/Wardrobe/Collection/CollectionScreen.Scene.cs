using Quorvik.UI;

/// <summary>Layout: the entries on the left page, the details of the selected one on the right page.</summary>
partial class CollectionScreen
{
    const float DetailWidth = 620;
    /// <summary>The number of columns in a normal window.</summary>
    const int Columns = 7;
    /// <summary>How many more columns there can be in a wide window.</summary>
    const int MoreColumns = 4;

    readonly CollectionScrollGrid m_scrollGrid;
    readonly CollectibleVariantSetComposite m_itemsComposite = new();
    readonly CollectionRewardTrack m_rewardTrack;
    readonly Box m_nothingUI;

    CollectionScreen(CollectionScrollGrid grid, CollectionRewardTrack track)
    {
        (m_scrollGrid, m_rewardTrack) = (grid, track);
        m_nothingUI = Ui.Empty("book", Words.Of("collection.empty.title"), Words.Of("collection.empty.body"));
    }

    [Scene(Place)]
    static void Build(Scene scene)
    {
        var book = Book(out var grid);
        var track = CollectionRewardTrack.Build(out var rewardTrack);
        var screen = new CollectionScreen(grid, rewardTrack)
        {
            MusicType = AudioManager.MusicTypes.Wardrobe, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
                OnLoadStab = UiSounds.PageTurn,
            MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton,
        };
        var detail = CollectionDetails.Build(grid, screen.OnShowSet);
        detail.Add(screen.m_itemsComposite);
        detail.Add(new LayoutElement { Flexible = new(-1, 1) });
        scene.AddPage(screen, "collection.title", Ui.Page(
        [
            new Box("Open book")
            {
                new LayoutElement { Flexible = new(1, 1) },
                    new Row { Spacing = Gap.Roomy, Alignment = Align.TopLeft, Expands = Axis.Height },
                book,
                new Box("Right page")
                {
                    new LayoutElement { Preferred = new(DetailWidth, -1), Min = new(DetailWidth, -1) },
                    new Column { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width }, track, detail, screen.m_nothingUI,
                },
            },
        ]));
    }

    [Tour(Place, From = "MainHubScreen")]
    static object Saddles() => new SetCollectionScreenContext("tack", "saddles");

    static Box Book(out CollectionScrollGrid book)
    {
        Box chapters = new("Chapters") { new Row { Spacing = Gap.Tight, Expands = Axis.Width }, new PadTabs() },
            pages = new("Pages")
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Left }, new PadTabs(byTriggers: true),
            },
            title = Ui.Heading(Words.Of("")), count = Ui.Label(Words.Of("collection.count_entries", "0", "0"), TextSize.Small, Align.Right);
        Ui.Place(title, Align.Left);
        title.Add(new LayoutElement { Flexible = new(1, -1) });
        var list = ScrollLists.Of(new GroupedScrollGrid
        {
            ColumnProfiles = [.. Enumerable.Range(Columns, MoreColumns + 1).Select(static count => ColumnProfile.Equal(count,
                count * (CollectionItemButton.Width + Gap.Tight)))], CellSpacing = new(Gap.Tight), GroupSpacing = Gap.Base,
            Padding = new(Gap.Tight, Gap.Tight),
        }.As(out var grid));
        list.Add(new LayoutElement { Flexible = new(1, 1) });
        var (chapterGroup, pageGroup) = (new SuperToggleGroup(), new SuperToggleGroup());
        book = new()
        {
            CategoryButtonParent = chapters, SubcategoryButtonParent = pages, CategoryGroup = chapterGroup, SubcategoryGroup = pageGroup,
            SubcategoryTitle = title.Get<LocaliseSmartText>()!, CollectedText = count.Get<LocaliseSmartText>()!, ScrollGrid = grid,
        };
        return new("Left page")
        {
            new LayoutElement { Flexible = new(1, 1) }, new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
            new Box("Groups") { new LayoutElement { LeaveOut = true }, chapterGroup, pageGroup },
            chapters, pages, new Box("Open page") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, title, count }, list, book,
        };
    }
}

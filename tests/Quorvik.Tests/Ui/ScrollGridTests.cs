using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Tests.Ui;

public class ScrollGridTests
{
    [Fact]
    public void Only_visible_items_have_cells_and_these_are_reused()
    {
        using var screen = new TestScreen();
        var items = new Items(10_000);
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(3)], CellSpacing = new(10), Padding = 20 }, items);
        Assert.Equal((0, 11), (grid.FirstVisibleObjIndex, grid.LastVisibleObjIndex));
        Assert.Equal(new Vector2(20, -20), TopLeft(grid, 0));
        Assert.Equal(20 + 110 * 3, -TopLeft(grid, 9).Y);
        grid.ViewportStartPos = 110 * 1000;
        App.Frame();
        Assert.Equal("3000", grid.GetVisibleObjectAtIndex(3000)!.Owner.Name);
        Assert.InRange(items.Shown[0].Transform.Parent!.Count, 0, 15);
        grid.NormalisedScrollPosition = 1;
        App.Frame();
        Assert.Equal(9999, grid.LastVisibleObjIndex);
    }

    [Fact]
    public void The_cells_of_a_destroyed_list_are_reused()
    {
        using var screen = new TestScreen();
        Scenes.Kept.Add(new SceneObject("Pools") { new ObjectPoolManager() });
        var items = new Items(30);
        var first = List(screen, new(), items);
        first.NormalisedScrollPosition = 1;
        App.Frame();
        var cells = items.Shown.ToHashSet();
        items.Shown.Clear();
        first.Owner.Destroy();
        App.Frame();
        Assert.All(cells, static cell => Assert.True(cell));
        var second = List(screen, new(), items);
        Assert.All(items.Shown, cell => Assert.Contains(cell, cells));
        Assert.Equal("0", second.GetVisibleObjectAtIndex(0)!.Owner.Name);
        Assert.Empty(screen.Lines);
    }

    [Fact]
    public void Columns_stay_together_in_a_wide_view()
    {
        using var screen = new TestScreen();
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(2)], Padding = 10, MostWidth = 420 }, new(2), width: 1000);
        Assert.Equal((300, 500), (TopLeft(grid, 0).X, TopLeft(grid, 1).X));
    }

    [Theory, InlineData(0), InlineData(300)]
    public void The_scroll_bar_disappears_when_fewer_items_fit_into_the_view(float scrolled)
    {
        using var screen = new TestScreen();
        var items = new Items(30);
        var bar = new Box("Bar", Pin.Along(Side.Right, 12)) { new Slider() };
        screen.Root.Add(bar);
        var grid = new ScrollGrid { Provider = items };
        Show(screen, grid, new ScrollView { Content = null!, BarY = bar.Get<Slider>() }, 300, 400);
        grid.ViewportStartPos = scrolled;
        App.Frame();
        Assert.True(bar.Active);
        items.Count = 2;
        grid.ResetAll(resetScrollPosition: true);
        App.Frame(2);
        Assert.False(bar.Active);
    }

    [Fact]
    public void After_a_resize_cells_still_show_the_same_items()
    {
        using var screen = new TestScreen();
        var items = new Items(30);
        var grid = new ScrollGrid { Provider = items, ColumnProfiles = [ColumnProfile.Equal(2), ColumnProfile.Equal(3, 500)] };
        var box = Show(screen, grid, new ScrollView { Content = null! }, 600, 300);
        var fifth = grid.GetVisibleObjectAtIndex(5);
        items.Shown.Clear();
        box.Transform.SizeDelta = new(400, 300);
        App.Frame(2);
        Assert.Equal((fifth, new Vector2(200, -200)), (grid.GetVisibleObjectAtIndex(5), TopLeft(grid, 5)));
        Assert.Empty(items.Shown);
        box.Transform.SizeDelta = new(400, 150);
        App.Frame(2);
        Assert.Null(grid.GetVisibleObjectAtIndex(11));
        // A collapsed list keeps track of new items, and shows them later.
        box.Transform.SizeDelta = new(400, 0);
        App.Frame(2);
        items.Count = 1;
        grid.ResetAll(resetScrollPosition: true);
        box.Transform.SizeDelta = new(400, 300);
        App.Frame(2);
        Assert.Equal((0, 1), (grid.LastVisibleObjIndex, items.Shown.Count));
    }

    [Fact]
    public void Flexible_columns_share_the_space_beside_fixed_ones()
    {
        var columns = new GridColumns();
        columns.UpdateColumnPositions([new(100, true), new(1, false), new(3, false)], 1000, 20, 20, 10);
        Assert.Equal([(20f, 120f), (130f, 340f), (350f, 980f)], Enumerable.Range(0, 3).Select(i => (columns.Start(i), columns.End(i))));
        ColumnProfile[] profiles = [ColumnProfile.Equal(2), ColumnProfile.Equal(3, 600), ColumnProfile.Equal(4, 400)];
        Assert.Equal([2, 4, 4], new[] { 300f, 500f, 700f }.Select(width => GridColumns.SelectColumnPreferences(profiles, width).Count));
    }

    [Fact]
    public void Items_that_span_several_cells_take_the_first_free_place()
    {
        using var screen = new TestScreen();
        var items = new Items(6) { TemplateOf = i => i == 0 ? Prefab.Of(Tall) : i == 5 ? Prefab.Of(Wide) : Prefab.Of(Cell) };
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(3)] }, items, 900);
        Assert.Equal([0, 300, 600, 300, 600, 0], Enumerable.Range(0, 6).Select(i => (int)TopLeft(grid, i).X));
        Assert.Equal([0, 0, 0, 100, 100, 200], Enumerable.Range(0, 6).Select(i => -(int)TopLeft(grid, i).Y));
        items.TemplateOf = i => i == 0 ? Prefab.Of(Tall) : Prefab.Of(Wide);
        grid.ResetAll(resetScrollPosition: true);
        App.Frame();
        Assert.Equal(300, -TopLeft(grid, 1).Y);
    }

    [Fact]
    public void The_middle_row_only_contains_its_own_items()
    {
        using var screen = new TestScreen();
        // 0 1 2
        // 0
        // 3 3 3
        var items = new Items(4) { TemplateOf = i => i == 0 ? Prefab.Of(Tall) : i == 3 ? Prefab.Of(Wide) : Prefab.Of(Cell) };
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(3)] }, items, height: 300);
        Assert.Equal((0, 0), (grid.FirstIndexOnVisibleMiddleRow, grid.LastIndexOnVisibleMiddleRow));
    }

    [Theory]
    [InlineData(AScrollGrid.ContentAlignment.Start, 0, 0)]
    [InlineData(AScrollGrid.ContentAlignment.Center, 200, 75)]
    [InlineData(AScrollGrid.ContentAlignment.End, 400, 150)]
    public void A_list_smaller_than_its_view_is_aligned(AScrollGrid.ContentAlignment alignment, float x, float y)
    {
        using var screen = new TestScreen();
        var grid = List(screen, new()
        {
            ColumnProfiles = [ColumnProfile.Equal(3)], RowPartialFillAlignment = alignment, ContentScrollAlignment = alignment,
        }, new(4), 600, 350);
        Assert.Equal(x, TopLeft(grid, 3).X);
        Assert.Equal(y, -TopLeft(grid, 0).Y);
        // The content is exactly as long as the view, so it can't scroll.
        grid.MoveToIndex(3);
        App.Frame();
        Assert.Equal(0, grid.NormalisedScrollPosition);
    }

    /// <summary>At a low frame rate, the first step towards the old cell would lead beyond the end.</summary>
    [Fact]
    public void A_shorter_list_stays_at_its_start_even_if_an_old_cell_is_still_selected()
    {
        using var screen = new TestScreen();
        var items = new Items(100);
        var grid = List(screen, new(), items);
        grid.NormalisedScrollPosition = 1;
        App.Frame();
        var last = (RectTransform)grid.GetVisibleObjectAtIndex(99)!.Transform;
        items.Count = 2;
        grid.ResetAll(resetScrollPosition: true);
        grid.ScrollRect.Show(last);
        App.Frame(seconds: 0.1);
        Assert.Equal(0, grid.ViewportStartPos, 0.5f);
        Assert.Equal((0, 1), (grid.FirstVisibleObjIndex, grid.LastVisibleObjIndex));
    }

    [Fact]
    public void Items_can_be_removed_while_the_list_is_disabled()
    {
        using var screen = new TestScreen();
        var items = new Items(4);
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(1)] }, items);
        grid.Owner.Active = false;
        items.Count = 2;
        items.Shown.Clear();
        grid.ResetAll(resetScrollPosition: false);
        grid.RefreshVisibleObjects();
        Assert.Empty(items.Shown);
        grid.Owner.Active = true;
        App.Frame();
        Assert.Equal(1, grid.LastVisibleObjIndex);
    }

    [Fact]
    public void A_collapsed_list_keeps_its_scroll_position()
    {
        using var screen = new TestScreen();
        var items = new Items(30) { TemplateOf = _ => Prefab.Of(Pressable) };
        var grid = new ScrollGrid { Provider = items };
        var box = Show(screen, grid, new ScrollView { Content = null! }, 400, 300);
        box.Transform.SizeDelta = new(400, 0);
        App.Frame(2);
        items.Count = 20;
        items.Shown.Clear();
        grid.ResetAll(resetScrollPosition: true);
        grid.MoveToIndex(10, 0);
        grid.RefreshVisibleObjects();
        Focus.Move(Side.Bottom);
        App.Frame(2);
        Assert.Empty(items.Shown);
        box.Transform.SizeDelta = new(400, 300);
        App.Frame(2);
        Assert.Equal(1000, grid.ViewportStartPos);
    }

    [Fact]
    public void Scroll_requests_wait_until_there_are_cells_and_the_last_one_counts()
    {
        using var screen = new TestScreen();
        var grid = new ScrollGrid();
        grid.MoveToIndex(500);
        grid.TweenScrollToIndex(100, 0, duration: 0.5f, fromObjIndex: 90);
        Assert.True(grid.IsTweenScrolling);
        List(screen, grid, new(1000));
        Assert.InRange(grid.ViewportStartPos, 9000, 10_000);
        TestScreen.Seconds(0.7);
        Assert.Equal((10_000, false), (grid.ViewportStartPos, grid.IsTweenScrolling));
        grid.MoveToIndex(500);
        Assert.Equal(50_000 - 150, grid.ViewportStartPos);
    }

    [Fact]
    public void Horizontal_lists_begin_at_the_right_in_languages_that_are_read_from_there()
    {
        using var screen = new TestScreen();
        var grid = List(screen, new() { IsHorizontal = true }, new(20), 450, 100);
        LayoutGroup.BeginsAtRight = true;
        grid.ResetAll(resetScrollPosition: true);
        App.Frame();
        Assert.Equal(350, LeftOf(0));
        grid.MoveToIndex(10, 0);
        App.Frame();
        Assert.Equal((350, 250), (LeftOf(10), LeftOf(11)));
        Assert.Equal((11, 9), (grid.FindIndexOnLeft(10), grid.FindIndexOnRight(10)));
        // The wheel continues in the same direction as in a vertical list.
        Pointer.Send<IScroll>(grid.Owner, new() { Scroll = new(0, -1) });
        TestScreen.Seconds(1);
        Assert.InRange(grid.ViewportStartPos, 1050, 1500);

        float LeftOf(int item)
        {
            var view = (RectTransform)grid.Transform;
            return MathF.Round(((RectTransform)grid.GetVisibleObjectAtIndex(item)!.Transform).In(view).X - view.Rect.X);
        }
    }

    [Fact]
    public void After_scrolling_the_nearest_row_moves_to_the_middle()
    {
        using var screen = new TestScreen();
        var grid = List(screen, new() { SpringSnap = true }, new(20));
        Assert.Equal(0, grid.FirstIndexOnVisibleMiddleRow);
        grid.ViewportStartPos = 430;
        Pointer.Send<IDragEnd>(grid.Owner, new());
        TestScreen.Seconds(0.6);
        Assert.Equal((400, 4), (grid.ViewportStartPos, grid.FirstIndexOnVisibleMiddleRow));
        grid.NormalisedScrollPosition = 1;
        Assert.Equal(19, grid.FirstIndexOnVisibleMiddleRow);
    }

    [Fact]
    public void Each_step_of_the_wheel_moves_the_next_card_to_the_middle()
    {
        using var screen = new TestScreen();
        var grid = List(screen, new() { SpringSnap = true }, new(20), height: 500);
        var wheel = (IScroll)grid;
        Assert.Equal((0, 0f), (grid.FirstIndexOnVisibleMiddleRow, grid.ViewportStartPos));
        wheel.OnScroll(new() { Scroll = new(0, -1) });
        wheel.OnScroll(new() { Scroll = new(0, -1) });
        TestScreen.Seconds(0.5);
        Assert.Equal((2, 200f), (grid.FirstIndexOnVisibleMiddleRow, MathF.Round(grid.ViewportStartPos)));
        wheel.OnScroll(new() { Scroll = new(0, 1) });
        TestScreen.Seconds(0.5);
        Assert.Equal(1, grid.FirstIndexOnVisibleMiddleRow);
    }

    [Fact]
    public void The_neighbours_of_every_item_are_found()
    {
        using var screen = new TestScreen();
        // 0 0 1
        // 2 3 4
        // 5
        var items = new Items(6) { TemplateOf = i => i == 0 ? Prefab.Of(Wide2) : Prefab.Of(Cell) };
        var grid = List(screen, new() { ColumnProfiles = [ColumnProfile.Equal(3)] }, items);
        Assert.Equal([1, -1, 0], [grid.FindIndexOnRight(0), grid.FindIndexOnRight(1), grid.FindIndexOnRight(1, wrapAround: true)]);
        Assert.Equal([2, 5, 0], [grid.FindIndexOnDown(0), grid.FindIndexOnDown(2), grid.FindIndexOnDown(5, wrapAround: true)]);
        Assert.Equal([-1, 5, 0], [grid.FindIndexOnUp(1), grid.FindIndexOnUp(0, wrapAround: true), grid.FindIndexOnLeft(1)]);
        Assert.Equal(2, grid.FindNextObjIndex(1, Side.Right, AScrollGrid.WrapAround.IncrementDecrement));

        static SceneObject Wide2() => new Box("Wide", Pin.At(Align.Centre, 100, 100)) { new ScrollGridObject { ColumnSpan = 2 } };
    }

    [Fact]
    public void Groups_have_headers_footers_and_a_background()
    {
        using var screen = new TestScreen();
        var groups = new Groups(5, 2);
        var grid = new GroupedScrollGrid
        {
            Provider = groups, ColumnProfiles = [ColumnProfile.Equal(3)], GroupSpacing = 20,
            GroupPadding = new(0, 10), CellSpacing = new(5), MaintainZOrder = true, ReverseZOrderOfRows = true,
        };
        Show(screen, grid, new ScrollView { Content = null! }, 600, 1000);
        Assert.Equal([(0f, 265f), (285f, 445f)], groups.Shown);
        Assert.Equal([50f, 50f, 50f, 155f, 155f, 335f, 335f], Enumerable.Range(0, 7).Select(i => -TopLeft(grid, i).Y));
        Assert.Equal((6, -1, (1, 1)), (grid.GroupItemIndexToObjIndex(1, 1), grid.GroupItemIndexToObjIndex(1, 2),
            grid.ObjIndexToGroupItemIndex(6)));
        // Groups are drawn behind their cells.
        Assert.Equal([8, 7, 6, 5, 4, 3, 2], Enumerable.Range(0, 7).Select(i => grid.GetVisibleObjectAtIndex(i)!.Transform.Index));
    }

    [Fact]
    public void A_looping_list_has_no_end()
    {
        using var screen = new TestScreen();
        var grid = new ScrollGrid { Provider = new Items(4), CellSpacing = new(10) };
        var view = new LoopingScrollRect { Content = null! };
        var box = Show(screen, grid, view, 400, 800);
        int loops = 0;
        view.OnLoop = () => loops++;
        grid.ViewportStartPos = 500;
        Assert.Equal((60f, 1), (grid.ViewportStartPos, loops));
        Assert.Equal([460f, 300f, 20f], new[] { Best(400, 20, null), Best(100, 300, null), Best(400, 20, Side.Top) });
        // "Left" is no direction of a vertical list, so it takes the shorter way, across the end.
        grid.ViewportStartPos = 400;
        int told = loops;
        grid.TweenScrollToIndex(0, 0, direction: Side.Left);
        App.Frame(3);
        Assert.InRange(grid.ViewportStartPos, 401, 440);
        // Scrolling across the end raises no event.
        TestScreen.Seconds(0.5);
        Assert.Equal((0, told), (MathF.Round(grid.ViewportStartPos, 2) % 440, loops));
        grid.ViewportStartPos = 430;
        App.Frame();
        box.Transform.SizeDelta = new(400, 250);
        App.Frame(2);
        Assert.Equal(["3", "0", "1"],
            Enumerable.Range(grid.FirstVisibleObjIndex, 3).Select(i => grid.GetVisibleObjectAtIndex(i)!.Owner.Name));

        float Best(float now, float target, Side? to)
        {
            grid.ViewportStartPos = now;
            return view.GetBestUnwrappedPosition(target, to);
        }
    }

    [Fact]
    public void Without_a_provider_a_list_shows_its_own_children()
    {
        using var screen = new TestScreen();
        var plain = new ScrollGrid { DefaultObjects = [Prefab.Of(Cell), Prefab.Of(Tall)] };
        Show(screen, plain, new ScrollView { Content = null! }, 400, 600);
        var grouped = new GroupedScrollGrid
        {
            StaticGroups = [new(Prefab.Of(Group), Prefab.Of(Cell)), new(Prefab.Of(Group), Prefab.Of(Tall))],
        };
        Show(screen, grouped, new ScrollView { Content = null! }, 400, 600);
        Assert.Equal(["Cell", "Tall"], Names(plain));
        Assert.Equal(["Cell", "Tall"], Names(grouped));
        Assert.Equal(180, -TopLeft(grouped, 1).Y);

        static IEnumerable<string> Names(AScrollGrid grid) =>
            Enumerable.Range(0, 2).Select(i => grid.GetVisibleObjectAtIndex(i)!.Owner.Name);
    }

    [Fact]
    public void Arrow_keys_reach_items_that_have_no_cells_yet()
    {
        using var screen = new TestScreen();
        var grid = List(screen, new(), new(50) { TemplateOf = _ => Prefab.Of(Pressable) });
        for (int i = 0; i < 31; i++)
        {
            Focus.Move(Side.Bottom);
            App.Frame();
        }
        Assert.Equal("30", Focus.Selected!.Name);
        TestScreen.Seconds(1);
        Assert.InRange(30, grid.FirstVisibleObjIndex, grid.LastVisibleObjIndex);
    }

    static ScrollGrid List(TestScreen screen, ScrollGrid grid, Items items, float width = 680, float height = 400)
    {
        grid.Provider = items;
        Show(screen, grid, new ScrollView { Content = null! }, width, height);
        return grid;
    }

    static Box Show(TestScreen screen, AScrollGrid grid, ScrollView view, float width, float height)
    {
        var box = new Box("List", Pin.At(Align.Centre, width, height)) { new Box("Content").As(out var content), view, grid };
        view.Content = content.Transform;
        screen.Root.Add(box);
        App.Frame();
        return box;
    }

    static Vector2 TopLeft(AScrollGrid grid, int index)
    {
        var at = (RectTransform)grid.GetVisibleObjectAtIndex(index)!.Transform;
        return at.AnchoredPosition + at.SizeDelta * new Vector2(-at.Pivot.X, 1 - at.Pivot.Y);
    }

    static Box Cell() => new("Cell", Pin.At(Align.Centre, 100, 100)) { new ScrollGridObject() };
    static Box Tall() => new("Tall", Pin.At(Align.Centre, 100, 300)) { new ScrollGridObject { RowSpan = 2 } };
    static Box Wide() => new("Wide", Pin.At(Align.Centre, 100, 100)) { new ScrollGridObject { ColumnSpan = 0 } };
    static Box Pressable() => new("Cell", Pin.At(Align.Centre, 100, 100)) { new ScrollGridObject(), new Button() };
    static Box Group() => new("Group") { new ScrollGridGroup { HeaderHeight = 40 } };

    sealed class Items(int count) : IScrollGridProvider
    {
        public Func<int, Prefab> TemplateOf = _ => Prefab.Of(Cell);
        public readonly List<ScrollGridObject> Shown = [];
        public int Count = count;

        public int ScrollGridItemCount() => Count;
        public Prefab ScrollGridTemplate(int itemIndex) => TemplateOf(itemIndex);

        public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
        {
            cell.Owner.Name = itemIndex.ToString();
            Shown.Add(cell);
        }
    }

    sealed class Groups(params int[] counts) : IGroupedScrollGridProvider
    {
        public readonly List<(float, float)> Shown = [];

        public int ScrollGridGroupCount() => counts.Length;
        public int ScrollGridItemCount(int groupIndex) => counts[groupIndex];
        public Prefab ScrollGridGroupTemplate(int groupIndex) => Prefab.Of(Group);
        public Prefab ScrollGridObjectTemplate(int groupIndex, int itemIndex) => Prefab.Of(Cell);
        public void UpdateScrollGridObject(ScrollGridObject cell, int groupIndex, int itemIndex) { }

        public void UpdateScrollGridGroup(ScrollGridGroup group, int groupIndex)
        {
            var at = (RectTransform)group.Transform;
            float top = -at.AnchoredPosition.Y - at.SizeDelta.Y * (1 - at.Pivot.Y);
            Shown.Add((top, top + at.SizeDelta.Y));
        }
    }
}

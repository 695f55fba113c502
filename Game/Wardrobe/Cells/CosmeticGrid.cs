using Quorvik.UI;

/// <summary>Builds the parts that the lists for player and horse have in common.</summary>
static class CosmeticGrid
{
    public const float TabSize = 60;
    const int Columns = 3;

    /// <summary>Builds a panel with the tabs for the slots on the left and the pieces beside them.</summary>
    public static Box Panel(string name, IEnumerable<Box> tabs, out GroupedScrollGrid grid, params ReadOnlySpan<Component?> parts)
    {
        var list = ScrollLists.Of(grid = new()
        {
            ColumnProfiles = [ColumnProfile.Equal(Columns)], CellSpacing = new(Gap.Tight, Gap.Tight), GroupSpacing = Gap.Tight,
            Padding = new(Gap.Tight, Gap.Hair),
        });
        list.Add(new LayoutElement { Flexible = new(1, 1) });
        var panel = new Box(name)
        {
            new LayoutElement { Flexible = new(1, 1) },
            new Row { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Height },
            // All tabs are visible at once, except when touch input increases their spacing.
            new Box("Places", Pin.Along(Side.Left, TabSize))
            {
                new LayoutElement { Min = new(TabSize, -1), Preferred = new(TabSize, -1) },
                new RectMask { Softness = new(0, 8), Padding = RingLook.Room },
                new Box("Tabs", Pin.Along(Side.Top, 0))
                {
                    new Column { Padding = new(0, Gap.Tight), Spacing = 3, Alignment = Align.Top },
                    new SizeFitter { Fits = Axis.Height }, new SuperToggleGroup().As(out var group), new PadTabs(), tabs,
                }.As(out var column),
                new ScrollView { Content = column.Transform },
            },
            list,
        };
        list.GetBelow<ScrollView>()!.Beside = column;
        foreach (var toggle in Toggles(panel)) toggle.Group = group;
        foreach (var part in parts) panel.Add(part);
        return panel;
    }

    public static Box Tab(string name, string icon, out HxToggle toggle) => new(name, Pin.At(Align.Centre, TabSize, TabSize))
    {
        new Row { Alignment = Align.Centre },
        (toggle = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Contents = [new SuperButtonImage(Skin.Icon(icon))] }),
    };

    static List<HxToggle> Toggles(SceneObject panel)
    {
        var toggles = new List<HxToggle>();
        panel.GetAllBelow(toggles);
        return toggles;
    }
}

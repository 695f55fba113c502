using Quorvik.UI;

/// <summary>Lets the player choose one of several texts from a menu that opens above the screen.</summary>
sealed class DropDown(ASmartText label) : Component, IScrollGridProvider
{
    const float RowHeight = 52, Edge = 8, MostRows = 7.5f;
    /// <summary>Height of the area at both ends of the list in which it fades out.</summary>
    const float SoftEnd = 16;

    static readonly Prefab s_row = Prefab.Of(Row);

    Box? m_menu;
    IDisposable? m_focus, m_back;

    /// <summary>After changing the options, call Show to select one of them.</summary>
    public required IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
        }
    }

    /// <summary>The index of the chosen option.</summary>
    public int Value { get; private set; }
    public Action<int>? Changed { get; init; }

    /// <summary>Selects an option without calling Changed.</summary>
    public void Show(int value)
    {
        Value = value;
        label.Text = (uint)value < Options.Count ? SmartTextParser.Escape(Options[value]) : "";
    }

    public void Open()
    {
        if (m_menu != null || Options.Count == 0) return;
        var place = ((RectTransform)Transform).OnScreen;
        float scale = Owner.GetAbove<Canvas>()!.Scale, height = Math.Min(Options.Count, MostRows) * RowHeight + 2 * SoftEnd;
        bool opensDown = place.Y / scale > height + Gap.Tight;
        Owner.Add(m_menu = new("Menu", (opensDown ? Pin.Along(Side.Bottom, height) : Pin.Along(Side.Top, height)) with
        {
            Pivot = new(0.5f, opensDown ? 1 : 0), Position = new(0, opensDown ? -Gap.Hair : Gap.Hair),
        })
        {
            new LayoutElement { LeaveOut = true },
            new Canvas { Sorts = true, Order = 1000, Layer = Owner.GetAbove<Canvas>()!.Root.Layer },
            // A press outside the menu closes it.
            new Box("Beside", Pin.At(Align.Centre, 8000, 8000))
            {
                new Image { Colour = Colour.Clear },
                new Button { Clicked = Close, ForPointersOnly = true },
            },
            new Box("Paper") { Skin.Surface("menu") },
            List(),
        });
        m_focus = Focus.Within(m_menu);
        m_back = BackButton.Hold(Close);
    }

    public void Close()
    {
        if (m_menu == null) return;
        m_back?.Dispose();
        m_focus?.Dispose();
        m_menu.Destroy();
        m_menu = null;
    }

    protected override void OnDisable() => Close();

    int IScrollGridProvider.ScrollGridItemCount() => Options.Count;
    Prefab IScrollGridProvider.ScrollGridTemplate(int itemIndex) => s_row;

    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        cell.Owner.Name = Options[itemIndex];
        var toggle = cell.Owner.Get<HxToggle>()!;
        toggle.SetContent(new SuperButtonText(SmartTextParser.Escape(Options[itemIndex])));
        toggle.SetIsOnWithoutNotify(itemIndex == Value);
        toggle.Clicked = () => Choose(itemIndex);
    }

    /// <summary>Builds the list, scrolled to the chosen option.</summary>
    Box List()
    {
        var grid = new ScrollGrid { Provider = this, Padding = new(Edge, SoftEnd, 0, SoftEnd) };
        grid.MoveToIndex(Value);
        grid.ScrollGridInitialised = () =>
        {
            if (Focus.ByKeys) Focus.Select(grid.GetVisibleObjectAtIndex(Value)?.Owner);
        };
        return ScrollLists.Of(grid, margin: Edge);
    }

    static Box Row() => new("Option", Pin.At(Align.Centre, 0, RowHeight))
    {
        new ScrollGridObject { HorizontalAnchor = ScrollGridObject.Anchor.ExpandSize },
        new Row { Padding = new(14, 0), Alignment = Align.Left },
        new HxToggle { Config = ButtonLook.Config, Type = ButtonLook.Row },
    };

    void Choose(int number)
    {
        Close();
        if (number == Value) return;
        Show(number);
        Changed?.Invoke(number);
    }
}

using System.Globalization;
using Quorvik.Cheat;
using Quorvik.UI;

/// <summary>Builds the elements of the developer menu's pages. Each row has its name on the left.</summary>
static class CheatUi
{
    const int RowHeight = 56, LabelWidth = 300, FieldWidth = 170;

    /// <summary>Builds a page from its component, which does its work in OnEnable, and its rows.</summary>
    public static Box Page(Component page, params IEnumerable<SceneObject?> rows) => new("Page")
    {
        page, new Column { Expands = Axis.Both }, Ui.ScrollColumn(0, rows.OfType<SceneObject>()),
    };

    /// <summary>A heading within a page.</summary>
    public static Box Heading(string text)
    {
        var heading = Ui.Heading(text, TextSize.Heading);
        Ui.Place(heading, Align.BottomLeft);
        heading.Add(new LayoutElement { Min = new(-1, RowHeight) });
        return heading;
    }

    public static Box Row(string label, params IEnumerable<SceneObject> controls)
    {
        var name = Ui.Label(label, TextSize.Small, Align.Left);
        name.Add(new LayoutElement { Min = new(LabelWidth, -1), Preferred = new(LabelWidth, -1) });
        return new(label)
        {
            new LayoutElement { Min = new(-1, RowHeight) }, new Row { Spacing = Gap.Tight, Alignment = Align.Left }, name, controls,
        };
    }

    /// <summary>Adds a small remark to the name of a row.</summary>
    public static Box Remark(Box row, string remark)
    {
        var name = row.Transform[0].Owner.Get<ASmartText>()!;
        name.Text += $"\n<s=0.9><c=inkSoft>{remark}</c></s>";
        return row;
    }

    /// <summary>A small text below a row.</summary>
    public static Box Note(string text) => Ui.Text(text, TextSize.Small, Align.Left, Palette.InkSoft);

    /// <summary>A read-only value.</summary>
    public static Box Value(string label, out ASmartText value)
    {
        var text = Ui.Text("", TextSize.Small, Align.Left);
        text.Add(new LayoutElement { Flexible = new(1, -1) });
        value = text.Get<ASmartText>()!;
        return Row(label, text);
    }

    /// <summary>A drop-down list; set its Options, then call Show with the selected index.</summary>
    public static Box DropDown(string label, Action<int> changed, out DropDown menu)
    {
        var box = Ui.DropDown(label, [], -1, changed);
        box.Get<LayoutElement>()!.Flexible = new(1, 0);
        menu = box.Get<DropDown>()!;
        return Row(label, box);
    }

    /// <summary>A switch; SetIsOnWithoutNotify sets its state.</summary>
    public static Box Switch(string label, Action<bool> changed, out SuperToggle toggle)
    {
        var box = Ui.Switch(label, false, changed);
        toggle = box.Get<SuperToggle>()!;
        return Row(label, box);
    }

    public static Box Field(string label, Action<string> changed, out SmartTextInputField field, ContentType type = ContentType.Standard)
    {
        var box = Ui.TextField("", default, out field, type: type);
        box.Name = label;
        field.OnValueChanged = changed;
        return Row(label, box);
    }

    /// <summary>Calls the action after each keystroke that results in a number. The number may be out of range.</summary>
    public static Box Number(string label, Action<float> changed, out SmartTextInputField field)
    {
        var row = Field(label, text => ParseNumber(text, changed), out field, ContentType.DecimalNumber);
        field.Owner.Get<LayoutElement>()!.Preferred = new(FieldWidth, RowHeight);
        return row;
    }

    /// <summary>A slider with a text field for its value. CheatTerrainSubMenu.HookUpSliderEvent connects them.</summary>
    public static Box Slider(string label, float min, float max, out Slider slider, out SmartTextInputField field)
    {
        var track = Ui.Slider(label, min, static _ => { }, min, max);
        track.Get<LayoutElement>()!.Flexible = new(1, -1);
        slider = track.Get<Slider>()!;
        var number = Ui.TextField("", default, out field, type: ContentType.DecimalNumber);
        number.Get<LayoutElement>()!.Preferred = new(FieldWidth, RowHeight);
        number.Name = label;
        return Row(label, track, number);
    }

    /// <summary>Buttons side by side.</summary>
    public static Box Buttons(params IEnumerable<SceneObject> buttons) => new("Buttons")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left }, buttons,
    };

    public static Box Button(string text, Action clicked) => Ui.Button(text, clicked);

    /// <summary>A button for a function that this game doesn't have; it says so when pressed.</summary>
    public static Box Inert(string text) => Ui.Button(text, NoEffect);
    public static Box InertSwitch(string label) => Switch(label, static _ => NoEffect(), out _);

    public static Box InertDropDown(string label)
    {
        var row = DropDown(label, static _ => { }, out var menu);
        menu.Owner.Get<Button>()!.Clicked = NoEffect;
        return row;
    }

    public static Box InertField(string label)
    {
        var row = Field(label, static _ => { }, out var field);
        field.OnEndEdit = static _ => NoEffect();
        return row;
    }

    /// <summary>Replaces the options without raising an event.</summary>
    public static void Fill(this DropDown menu, IReadOnlyList<string> options, int chosen = 0)
    {
        menu.Options = options;
        menu.Show(chosen);
    }

    /// <summary>Closes the menu while the action runs, then opens it again.</summary>
    public static async Task WithoutMenu(Func<Task> act)
    {
        CheatSystemScreen.Instance.Hide();
        try { await act(); }
        finally
        {
            if (CheatSystemScreen.Exists) CheatSystemScreen.Instance.Show();
        }
    }

    public static void NoEffect() => Print("No effect");
    public static void Print(string text) => CheatSystemScreen.Instance.Print(text);

    /// <summary>Accepts both a point and a comma as the decimal separator.</summary>
    public static void ParseNumber(string text, Action<float> changed)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.CurrentCulture, out float value) && float.IsFinite(value)
            || float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value))
            changed(value);
    }
}

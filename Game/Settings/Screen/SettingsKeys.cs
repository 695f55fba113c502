namespace Hx.Settings;

/// <summary>The page with the keys of all riding actions.</summary>
static class SettingsKeys
{
    const int Columns = 2;
    const float RowHeight = 68;

    public static Box Build()
    {
        var all = new List<KeyButton>();
        var columns = new Box("Columns") { new Row { Spacing = Gap.Wide, Alignment = Align.Top, Expands = Axis.Width } };
        int inColumn = (RidingKeys.All.Length + Columns - 1) / Columns;
        foreach (var keys in RidingKeys.All.Chunk(inColumn))
            columns.Add(new Box("Column")
            {
                new LayoutElement { Flexible = new(1, -1) }, new Column { Spacing = Gap.Hair, Expands = Axis.Width },
                keys.Select(one => Line(one.Text, KeyButton.Build(one.Text, one.Action, one.Key, all))),
            });
        // All keys are visible at once, except when touch input increases their spacing.
        var page = Ui.ScrollColumn(0, out var column, columns, OtherKeysNote());
        column.Get<Column>()!.Padding = new(Gap.Roomy, Gap.Base);
        page.Name = "Keys";
        return page;
    }

    static Box OtherKeysNote()
    {
        var also = Ui.Text(Words.Of("settings.keys.also"), place: Align.Left, colour: Palette.InkSoft);
        var words = new ControlWords(also.Get<LocaliseSmartText>()!);
        words.SetText("settings.keys.also");
        also.Add(words);
        return also;
    }

    static Box Line(string key, Box button)
    {
        var label = Ui.Label(Words.Of(key), place: Align.Left);
        label.Add(new LayoutElement { Flexible = new(1, -1) });
        return new(key)
        {
            new LayoutElement { Preferred = new(-1, RowHeight) }, new Row { Spacing = Gap.Tight, Alignment = Align.Left }, label, button,
        };
    }
}

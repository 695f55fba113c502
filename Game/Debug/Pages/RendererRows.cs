using System.Globalization;

/// <summary>Helpers that the three pages about graphics share.</summary>
static class RendererRows
{
    public const string NoCounterpart = "changes nothing in this renderer";
    public static readonly string[] ShadowSizes = ["256", "512", "1024", "2048", "4096", "8192"];

    /// <summary>Options such as "High (2)" for all values of an enum, sorted by number.</summary>
    public static string[] Options<T>() where T : struct, Enum =>
        [.. Enum.GetValues<T>().Select(value => $"{value} ({Convert.ToInt32(value, CultureInfo.InvariantCulture)})")];

    /// <summary>A setting that this renderer doesn't have; the selection has no effect.</summary>
    public static Box DropDown(string label, params string[] options)
    {
        var row = CheatUi.DropDown(label, static _ => { }, out var menu);
        menu.Options = options;
        menu.Show(0);
        return CheatUi.Remark(row, NoCounterpart);
    }

    public static Box Switch(string label) => CheatUi.Remark(CheatUi.Switch(label, static _ => { }, out _), NoCounterpart);

    public static Box ShadowSize(string label, out DropDown menu)
    {
        var row = CheatUi.DropDown(label, static chosen => Now.ShadowMap = int.Parse(ShadowSizes[chosen], CultureInfo.InvariantCulture),
            out menu);
        menu.Options = ShadowSizes;
        return row;
    }

    /// <summary>Selects the first option when the current size isn't in the list.</summary>
    public static void ShowShadowSize(DropDown menu) =>
        menu.Show(Math.Max(Array.IndexOf(ShadowSizes, Now.ShadowMap.ToString(CultureInfo.InvariantCulture)), 0));

    public static QualityLevel Now => Quality.Levels[Quality.Current];
}

using Quorvik.StandIns;

namespace Quorvik.Advertising.Fake;

/// <summary>Builds the pages of the simulated provider.</summary>
static class FakePage
{
    public const int TitleSize = 40, TextSize = 26;

    public static Box Build(string name, params IEnumerable<SceneObject> rows) => SheetShapes.Page(name, 860, rows);

    public static Box Row(params IEnumerable<SceneObject> contents) => new("Row")
    {
        new Row { Spacing = 16, Expands = Axis.Width }, contents,
    };
}

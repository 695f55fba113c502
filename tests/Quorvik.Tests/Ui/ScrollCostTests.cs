using Quorvik.Tests.Text;
using Quorvik.UI;

namespace Quorvik.Tests.Ui;

public class ScrollCostTests
{
    static readonly ISuperButtonContent[] s_names = Enumerable.Range(0, 10_000).Select(i =>
        (ISuperButtonContent)new SuperButtonText($"Horse {i}")).ToArray();

    [Fact]
    public void Scrolling_through_ten_thousand_items_allocates_nothing()
    {
        using var screen = new TextScreen();
        var grid = new ScrollGrid
        {
            ColumnProfiles = [ColumnProfile.Equal(6)], CellSpacing = new(10),
            Provider = new ScrollGridItems<ISuperButtonContent>(s_names, Cell, Show),
        };
        screen.Root.Add(new Box("List", Pin.At(Align.Centre, 1200, 900))
        {
            new RectMask(), new Box("Content").As(out var content), new ScrollView { Content = content.Transform }, grid,
        });
        Scroll(600);
        Assert.Equal(0, TestApp.BytesFor(() => Scroll(600)));

        void Scroll(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                grid.ViewportStartPos += 15;
                App.Frame();
            }
        }
    }

    static void Show(ScrollGridObject cell, ISuperButtonContent name) => cell.Owner.Get<SuperButton>()!.SetContent(name);

    static readonly SuperButtonConfig s_config = new(Prefab.Of(Face), Prefab.Of(Words));

    static Box Cell() => new("Cell", Pin.At(Align.Centre, 180, 200))
    {
        new ScrollGridObject(),
        new SuperButton { Config = s_config, Contents = [s_names[0]] },
        new Column { Padding = 10 },
    };

    static Box Face() => new("Face") { new SuperButtonVisual(), new LayoutElement { LeaveOut = true }, new Image() };

    static Box Words() => new("Words")
    {
        new SuperButtonVisual(), new SmartTextPro { GlobalFont = "Text" }.As(out var text), new SuperButtonTextHandler(text),
    };
}

using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The heading of a group of stalls.</summary>
sealed class HorseStallsScrollGridGroupUI : ScrollGridGroup
{
    const float Height = 52;

    ASmartText m_headerText = null!;

    public static SceneObject Build()
    {
        var group = new HorseStallsScrollGridGroupUI { HeaderHeight = Height };
        var header = Ui.Label("", place: Align.Left, colour: Palette.InkSoft);
        group.m_headerText = header.Get<ASmartText>()!;
        return new Box("Group")
        {
            group,
            new Box("Header", Pin.Along(Side.Top, Height)) { new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Left }, header },
        };
    }

    public void Init(LocalisedValue text) => m_headerText.Text = text;
}

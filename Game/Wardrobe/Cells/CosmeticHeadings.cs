using Quorvik.UI;

/// <summary>The heading of a group of pieces. Each kind of list has its own class.</summary>
abstract class ACosmeticHeadingUI : ScrollGridGroup
{
    const float Height = 46;

    ASmartText m_categoryHeaderText = null!;

    public static SceneObject Build<T>() where T : ACosmeticHeadingUI, new()
    {
        var text = Ui.Label("", place: Align.Left, colour: Palette.InkSoft);
        return new Box("Group")
        {
            new T { HeaderHeight = Height, m_categoryHeaderText = text.Get<ASmartText>()! },
            new Box("Header", Pin.Along(Side.Top, Height)) { new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Left }, text },
        };
    }

    public void Init(string text) => m_categoryHeaderText.Text = text;
}

sealed class AvatarCosmeticScrollGridCategoryUI : ACosmeticHeadingUI;
sealed class HorseCosmeticScrollGridCategoryUI : ACosmeticHeadingUI;
sealed class DressUpAvatarCosmeticScrollGridCategoryUI : ACosmeticHeadingUI;
sealed class DressUpHorseCosmeticScrollGridCategoryUI : ACosmeticHeadingUI;

using Quorvik.UI;

/// <summary>One thing that a horse may get, and how likely that is.</summary>
sealed class GachaOddsScrollGridItemUI : ScrollGridObject
{
    const float Width = 420, Height = 44;

    LocaliseSmartText m_nameText = null!;
    ASmartText m_chanceText = null!;

    public static SceneObject Build()
    {
        var name = Ui.Text(Words.Of(""), place: Align.Left);
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        var chance = Ui.Label("", place: Align.Right);
        return new Box("Chance", Pin.At(Align.Centre, Width, Height))
        {
            new GachaOddsScrollGridItemUI
            {
                HorizontalAnchor = Anchor.ExpandSize, m_nameText = name.Get<LocaliseSmartText>()!, m_chanceText = chance.Get<ASmartText>()!,
            },
            Skin.Surface("row"), new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Base, Alignment = Align.Left }, name, chance,
        };
    }

    public void Init(string elementID, float chance)
    {
        m_nameText.Key = $"horse.{elementID}";
        m_chanceText.Text = Utils.GetGachaOddPercentageString(chance);
    }
}

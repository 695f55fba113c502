using Quorvik.UI;

/// <summary>A possible look or trait with its probability.</summary>
sealed class GachaOddsScrollGridItemUI : ScrollGridObject
{
    const float Width = 420, Height = 84, Picture = 76, ChanceWidth = 84;

    readonly SpriteAsyncImage m_picture = new();
    LocaliseSmartText m_nameText = null!;
    ASmartText m_chanceText = null!;

    public static SceneObject Build()
    {
        var name = Ui.Text(Words.Of(""), place: Align.Left);
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        var chance = Ui.Label("", place: Align.Right);
        chance.Add(new LayoutElement { Min = new(ChanceWidth, -1), Flexible = Vector2.Zero });
        var item = new GachaOddsScrollGridItemUI
        {
            HorizontalAnchor = Anchor.ExpandSize, m_nameText = name.Get<LocaliseSmartText>()!, m_chanceText = chance.Get<ASmartText>()!,
        };
        return new Box("Chance", Pin.At(Align.Centre, Width, Height))
        {
            item, Skin.Surface("row"), new Row { Padding = new(Gap.Tight, 0, Gap.Base, 0), Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Picture")
            {
                new LayoutElement { Min = new(Picture), Preferred = new(Picture), Flexible = Vector2.Zero },
                new Box("Coat") { new Image { KeepAspect = true, TakesPointers = false }, item.m_picture },
            },
            name, chance,
        };
    }

    public void Init(IHorseGachaElement element, float chance)
    {
        var picture = HorseVisualSystem.Instance.PictureOf(element);
        m_picture.Owner.Active = picture != null;
        if (picture != null) m_picture.LoadSprite(picture);
        m_nameText.Key = $"horse.{element.ElementID}";
        m_chanceText.Text = Utils.GetGachaOddPercentageString(chance);
    }
}

using Quorvik.UI;

/// <summary>A short text on a coloured label, beside a reward. This game doesn't use it.</summary>
sealed class TextRewardUI(ASmartText text, Image bg) : Component
{
    public static Box Build(out TextRewardUI reward)
    {
        var words = Ui.Label("", TextSize.Tag, colour: Palette.Cream);
        var label = new Box("Label", active: false)
        {
            new Row { Padding = new(12, 4), Alignment = Align.Centre }, Skin.Surface("tag", "white").As(out var ground), words,
        };
        label.Add(reward = new(words.Get<ASmartText>()!, ground));
        return label;
    }

    public void Show(string words, Colour bgColor)
    {
        Owner.Active = true;
        text.Text = words;
        bg.Colour = bgColor;
    }
}

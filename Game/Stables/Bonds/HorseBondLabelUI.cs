using Quorvik.UI;

/// <summary>Shows the title of a horse; nothing if it has none.</summary>
sealed class HorseBondLabelUI(LocaliseTextBase nameText) : Component, IInformationView<HorseModel>
{
    /// <summary>Builds a small ribbon with the title, to be placed below the horse's name.</summary>
    public static Box Build(float size = TextSize.Tag)
    {
        var text = Ui.Label(Words.Of(""), size, colour: Palette.Cream);
        return new("Title")
        {
            new HorseBondLabelUI(text.Get<LocaliseSmartText>()!), new Row { Alignment = Align.Left },
            new Box("Tag")
            {
                new LayoutElement { Min = new(-1, size * 2 - 2) }, new Row { Padding = new(14, 2), Alignment = Align.Centre },
                Skin.Surface("tag", "white"), new MasterColourUIGraphic("leather"), text,
            },
        };
    }

    public void Show(HorseModel horse)
    {
        string title = (horse as PlayerHorseModel)?.BondLabel ?? "";
        Owner.Active = title.Length > 0;
        if (title.Length > 0) nameText.Key = title;
    }
}

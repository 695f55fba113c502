using Quorvik.UI;

/// <summary>The title that a horse bears; nothing for one that has none.</summary>
sealed class HorseBondLabelUI(LocaliseTextBase nameText) : Component, IInformationView<HorseModel>
{
    /// <summary>On a small ribbon, below her name.</summary>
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
        // A title may have left the tables since.
        Owner.Active = horse is PlayerHorseModel { BondLabel: { Length: > 0 } label }
            && BalancingManager.Get<BondHorseLabelsTable>().TryGet(label, out _);
        if (Owner.Active) nameText.Key = ((PlayerHorseModel)horse).BondLabel!;
    }
}

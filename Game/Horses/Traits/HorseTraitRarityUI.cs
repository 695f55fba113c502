using Quorvik.UI;

/// <summary>How rare a trait is; or that there is no second one like it.</summary>
sealed class HorseTraitRarityUI : Component, IInformationView<HorseModel.HorseTraitState>
{
    readonly Box m_signature, m_nonSignature;
    readonly RarityUI m_rarity;

    HorseTraitRarityUI()
    {
        m_signature = Tag(Words.Of("traits.signature"), out _, out var ground);
        ground.SetColour("brassDark", 1);
        m_nonSignature = Tag(Words.Of(""), out var name, out ground);
        m_rarity = new() { RarityNameText = name, Tinted = [ground] };
    }

    public static Box Build()
    {
        var view = new HorseTraitRarityUI();
        return new("Rarity") { new Row { Alignment = Align.Left }, view, view.m_rarity, view.m_signature, view.m_nonSignature };
    }

    public void Show(HorseModel.HorseTraitState trait)
    {
        m_signature.Active = trait.SignatureTrait;
        m_nonSignature.Active = !trait.SignatureTrait;
        if (!trait.SignatureTrait) m_rarity.Init(trait.TraitRarity);
    }

    static Box Tag(Quorvik.Localisation.LocalisedValue text, out LocaliseSmartText name, out HxMasterColorUIGraphic ground)
    {
        var label = Ui.Label(text, TextSize.Tag, colour: Palette.Cream);
        name = label.Get<LocaliseSmartText>()!;
        return new("Tag")
        {
            new LayoutElement { Min = new(-1, 30) }, new Row { Padding = new(12, 2), Alignment = Align.Centre },
            Skin.Surface("tag", "white"), (ground = new("RarityCommon")), label,
        };
    }
}

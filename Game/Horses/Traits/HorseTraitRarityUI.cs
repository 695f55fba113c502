using Quorvik.UI;

/// <summary>Shows the rarity of a trait, or that it is unique.</summary>
sealed class HorseTraitRarityUI : Component, IInformationView<HorseModel.HorseTraitState>, IInformationView<HorseTraitRarityCollectible>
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

    public static Box Build(Align place = Align.Left)
    {
        var view = new HorseTraitRarityUI();
        return new("Rarity") { new Row { Alignment = place }, view, view.m_rarity, view.m_signature, view.m_nonSignature };
    }

    public void Show(HorseModel.HorseTraitState trait) => Show(trait.SignatureTrait, trait.TraitRarity);
    public void Show(HorseTraitRarityCollectible entry) => Show(entry.Trait.SignatureTrait, entry.Rarity);

    void Show(bool isSignature, Rarity rarity)
    {
        m_signature.Active = isSignature;
        m_nonSignature.Active = !isSignature;
        if (!isSignature) m_rarity.Init(rarity);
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

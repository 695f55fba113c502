using Quorvik.UI;

/// <summary>A trait in a row: icon, name, level and badge. Pressing it opens the details.</summary>
sealed class HorseTraitUI : Component, IInformationView<HorseModel.HorseTraitState>
{
    HorseModel.HorseTraitState? m_trait;
    LocaliseSmartText m_level = null!;

    /// <summary>Whether the details contain the buttons for improving the trait.</summary>
    public bool ShowDeeplinkAndLevelUpButtons { get; init; } = true;
    /// <summary>True for a horse that is offered in the store.</summary>
    public bool LaunchStoreTraitsPopup { get; init; }

    public static Box Build(out HorseTraitComposite trait, bool showsButtons = true, bool isInStore = false)
    {
        var view = new HorseTraitUI { ShowDeeplinkAndLevelUpButtons = showsButtons, LaunchStoreTraitsPopup = isInStore };
        var name = Ui.Label(Words.Of(""), TextSize.Small, Align.Left);
        var level = Ui.Text(Words.Of("traits.level", 1), TextSize.Tag, Align.Left, Palette.InkSoft);
        view.m_level = level.Get<LocaliseSmartText>()!;
        return new("Trait")
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Row, Clicked = view.OnClick },
            new Row { Padding = new(Gap.Hair, 4), Spacing = Gap.Tight, Alignment = Align.Left },
            (trait = new()), view, new HorseTraitNameUI(name.Get<LocaliseSmartText>()!),
            HorseTraitIconUI.Build(HorseCard.Sign),
            new Box("Words")
            {
                new Column { Alignment = Align.TopLeft, Expands = Axis.Width }, new LayoutElement { Flexible = new(1, -1) }, name, level,
            },
            HorseTraitLevelUpReadyBadgeUI.Build(),
        };
    }

    public void Show(HorseModel.HorseTraitState trait)
    {
        m_trait = trait;
        if (trait.SignatureTrait) m_level.SetText("traits.signature");
        else m_level.SetText(trait.IsMaxLevel ? "traits.level_best" : "traits.level", trait.TraitLevel);
    }

    public void OnClick()
    {
        if (m_trait?.Horse is { } horse)
            HorseTraitsPopup.Launch(horse, m_trait.TraitIndex, ShowDeeplinkAndLevelUpButtons, LaunchStoreTraitsPopup);
    }
}

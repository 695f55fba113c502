using Quorvik.UI;

/// <summary>Shows the bond level and the progress to the next one. A press opens the list of all levels.</summary>
sealed class HorseBondUI : Component, IInformationView<HorseModel>
{
    PlayerHorseModel? m_horse;
    readonly LocaliseSmartText m_bondLevelText;
    readonly Box m_xpTexts, m_fullText;
    readonly ASmartText m_currentBondXPText, m_requiredBondXPText;
    readonly ImageSlicedFilled m_bondLevelProgressFill;

    HorseBondUI(LocaliseSmartText level, ASmartText current, ASmartText required, Box texts, Box max, ImageSlicedFilled fill)
    {
        (m_bondLevelText, m_currentBondXPText, m_requiredBondXPText) = (level, current, required);
        (m_xpTexts, m_fullText, m_bondLevelProgressFill) = (texts, max, fill);
    }

    public static Box Build()
    {
        var level = Ui.Label(Words.Of("horse.bond", 1), TextSize.Small, Align.Left);
        // If there isn't enough width, this text is wrapped, not the numbers.
        level.Add(new LayoutElement { Preferred = new(0, -1), Flexible = new(1, -1) });
        Box current = Figure(""), required = Figure("");
        var texts = new Box("XP") { new Row { Spacing = 4, Alignment = Align.Right, KeepsSides = true }, current, Figure("/"), required };
        var max = Ui.Text(Words.Of("bonding.max_level"), TextSize.Tag, Align.Left, Palette.InkSoft);
        var bar = Ui.Progress(0, out var fill, "bad");
        bar.Get<LayoutElement>()!.Preferred = new(40, 14);
        var view = new HorseBondUI(level.Get<LocaliseSmartText>()!, current.Get<ASmartText>()!, required.Get<ASmartText>()!, texts, max,
            fill);
        return new("Bond")
        {
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Row, Clicked = view.ButtonOnClick },
            new Row { Padding = new(Gap.Hair, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Left }, view,
            HorseCard.IconColumn(Ui.Icon("xp-bond", 40)),
            new Box("Way")
            {
                new LayoutElement { Flexible = new(1, -1) }, new Column { Spacing = 4, Alignment = Align.TopLeft, Expands = Axis.Width },
                new Box("Figures") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, level, texts }, bar, max,
            },
            HorseBondLevelUpBadgeUI.Build(),
        };
    }

    public void Show(HorseModel horse)
    {
        m_horse = horse as PlayerHorseModel;
        Owner.Active = m_horse != null;
        if (m_horse == null) return;
        bool isMax = BondingManager.IsMaxBondLevel(m_horse);
        m_bondLevelText.SetText("horse.bond", m_horse.BondLevel);
        m_currentBondXPText.Text = Utils.GetNumberString(m_horse.XPTowardsNextBondLevel);
        m_requiredBondXPText.Text = Utils.GetNumberString(BondingManager.Instance.GetXPRequiredForLevel(m_horse.BondLevel + 1));
        m_bondLevelProgressFill.FillAmount = isMax ? 1
            : BondingManager.Instance.GetProgressToNextLevel(m_horse.BondLevel, m_horse.XPTowardsNextBondLevel);
        // A full heart waits for a gift: the word says so, where the numbers would only be equal.
        bool isFull = !isMax && m_bondLevelProgressFill.FillAmount >= 1;
        m_xpTexts.Active = !isMax && !isFull;
        m_fullText.Active = isMax || isFull;
        m_fullText.Get<LocaliseSmartText>()!.SetText(isMax ? "bonding.max_level" : "bonding.bond_level.level_up_ready");
    }

    public void ButtonOnClick()
    {
        if (m_horse != null) HorseBondLevelPopup.Launch(m_horse);
    }

    static Box Figure(string text) => Ui.Text(text, TextSize.Tag, Align.Right, Palette.InkSoft);
}

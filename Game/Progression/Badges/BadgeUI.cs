using System.Globalization;
using Quorvik.UI;

/// <summary>Draws a badge at the corner of its parent.</summary>
sealed class BadgeUI : Component
{
    const int MostInFigures = 9;

    readonly Box m_dotBadgeContainer, m_dotLockImage, m_textBadgeContainer;
    readonly ASmartText m_dotNumberedText;
    readonly LocaliseSmartText m_localisedText;

    BadgeUI()
    {
        var number = Ui.Label("", TextSize.Tag, colour: Palette.Cream);
        var text = Ui.Label(Words.Of(""), TextSize.Tag, colour: Palette.Cream);
        (m_dotNumberedText, m_localisedText) = (number.Get<ASmartText>()!, text.Get<LocaliseSmartText>()!);
        m_dotLockImage = new("Lock", Pin.Fill(5)) { Skin.Picture(Skin.LineIcon("lock"), Palette.Cream) };
        m_dotBadgeContainer = new("Dot", Pin.At(Align.Right, 30, 30))
        {
            Skin.Surface("badge"), number, m_dotLockImage,
        };
        m_textBadgeContainer = new("Words", Pin.At(Align.Right, 0, 30))
        {
            Skin.Surface("badge"), new SizeFitter { Fits = Axis.Width },
            new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Centre }, text,
        };
    }

    public BadgeTypes CurrentType { get; private set; }

    /// <summary>Ignored by layouts; placed over the upper right corner.</summary>
    public static Box Build(out BadgeUI badge)
    {
        badge = new();
        return new("Badge", Pin.At(Align.TopRight, 30, 30, 8, 8), active: false)
        {
            new LayoutElement { LeaveOut = true }, badge, badge.m_dotBadgeContainer, badge.m_textBadgeContainer,
        };
    }

    public void UpdateBadge(BadgeContent content)
    {
        CurrentType = content.BadgeType;
        Owner.Active = CurrentType != BadgeTypes.None;
        m_textBadgeContainer.Active = CurrentType == BadgeTypes.Text;
        m_dotBadgeContainer.Active = CurrentType is BadgeTypes.Dot or BadgeTypes.Numbered or BadgeTypes.Locked;
        m_dotLockImage.Active = CurrentType == BadgeTypes.Locked;
        m_dotNumberedText.Owner.Active = CurrentType == BadgeTypes.Numbered;
        if (CurrentType == BadgeTypes.Numbered)
            m_dotNumberedText.Text = content.Number > MostInFigures ? $"{MostInFigures}+"
                : content.Number.ToString(CultureInfo.InvariantCulture);
        if (CurrentType == BadgeTypes.Text) m_localisedText.SetText(content.LocalisationKey ?? "BADGE_NEW", content.LocalisationParams);
    }
}

/// <summary>Shows the badge of a button.</summary>
sealed class SuperButtonBadgeHandler(BadgeUI badgeUI) : SuperButtonContentHandler<BadgeContent>
{
    protected override void ApplyContent(BadgeContent content) => badgeUI.UpdateBadge(content);
}

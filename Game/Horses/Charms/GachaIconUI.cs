using Quorvik.UI;

/// <summary>
/// Shows a charm as a card: the background shows the type of effect, the icon what it affects. A charm with two effects has two cards.
/// </summary>
sealed class GachaIconUI : Component, IInformationView<GachaModifier>
{
    readonly Box m_singleGachaCard, m_doubleGachaCard;
    readonly GachaIconCardUI m_singleGachaCardUI, m_doubleGachaCardOne, m_doubleGachaCardTwo;

    GachaIconUI(float size)
    {
        m_singleGachaCard = new("One") { GachaIconCardUI.Build(Pin.At(Align.Centre, size, size), out m_singleGachaCardUI) };
        float half = size * 0.62f;
        m_doubleGachaCard = new("Two", active: false)
        {
            GachaIconCardUI.Build(Pin.At(Align.TopLeft, half, half), out m_doubleGachaCardOne),
            GachaIconCardUI.Build(Pin.At(Align.BottomRight, half, half), out m_doubleGachaCardTwo),
        };
    }

    public static Box Build(float size, out GachaIconUI icon)
    {
        icon = new(size);
        return new("Charm", Pin.At(Align.Centre, size, size))
        {
            new LayoutElement { Min = new(size), Flexible = Vector2.Zero }, icon, icon.m_singleGachaCard, icon.m_doubleGachaCard,
        };
    }

    public void Show(GachaModifier modifier)
    {
        bool isDouble = modifier.Tags02.Count > 0;
        m_singleGachaCard.Active = !isDouble;
        m_doubleGachaCard.Active = isDouble;
        if (!isDouble)
        {
            m_singleGachaCardUI.Show(modifier, firstData: true);
            return;
        }
        m_doubleGachaCardOne.Show(modifier, firstData: true);
        m_doubleGachaCardTwo.Show(modifier, firstData: false);
    }
}

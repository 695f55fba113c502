using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows the time of a race. The texts for the thousandths are cached, because they change in every frame.</summary>
sealed class RaceClock : Component
{
    /// <summary>The invisible full-height character aligns the small digits with the large ones.</summary>
    static readonly string[] s_thousandths = [.. Enumerable.Range(0, 1000).Select(static part => "<zwsp/>" + TimeUtils.Part(part))];

    readonly SmartTextPro m_whole, m_part;
    string m_point = "";
    int m_seconds = -1;

    RaceClock(Box whole, Box part)
    {
        (m_whole, m_part) = (whole.Get<SmartTextPro>()!, part.Get<SmartTextPro>()!);
        // Otherwise the decimal point would stand before the minutes in Arabic.
        m_whole.BidiSetting = BidiSetting.LeftToRight;
    }

    public Colour Colour { set => m_whole.Colour = m_part.Colour = value; }

    public static Box Build(out RaceClock clock)
    {
        var (whole, part) = (Ui.Label("", TextSize.Figure, colour: Palette.Cream), Ui.Label("", TextSize.Figure, colour: Palette.Cream));
        clock = new(whole, part);
        return new("Clock")
        {
            new LayoutElement { Min = new(250, -1) }, new Row { Alignment = Align.Centre, KeepsSides = true }, clock, whole, part,
        };
    }

    public void Show(float seconds)
    {
        var (whole, thousandths) = TimeUtils.Split(MathF.Max(seconds, 0));
        string point = LocalisationManager.Instance.CurrentLanguageDetails.NumberDecimalSeparator;
        if (whole != m_seconds || point != m_point)
        {
            (m_seconds, m_point) = (whole, point);
            m_whole.Text = TimeUtils.Whole(whole);
        }
        m_part.Text = s_thousandths[thousandths];
    }
}

using Hx.Time;
using Quorvik.UI.Timers;

/// <summary>The time until the competitions for members are replaced.</summary>
sealed class DressUpCompSubRefreshCountdownUI : Component
{
    readonly TimerLocaliseText m_timerText = new()
    {
        Key = "dress_up.select.next_for_members", Mode = TimerLocaliseText.TimerUIMode.Localised,
    };

    public static Box Build()
    {
        var (countdown, text) = (new DressUpCompSubRefreshCountdownUI(), Ui.Text("", TextSize.Small, colour: Palette.InkSoft));
        text.Add(countdown.m_timerText);
        text.Add(countdown);
        return text;
    }

    protected override void OnEnable() => m_timerText.SetTimer(new HxTime(
        new DateTimeOffset(DressUpCompManager.CurrentTime).ToUnixTimeSeconds()
        + Math.Max(0, DressUpCompManager.Instance.GetTimeTillSubCompsRollover())));
}

using Quorvik.UI;

/// <summary>
/// Fades out the name of a region while a panel, the menu frame or the edge of the map covers a part of it, as half a name can't be read.
/// Belongs on the same object as the sign.
/// </summary>
sealed class WholeName : Component
{
    const float Room = 10, FadeSeconds = 0.15f;

    readonly CanvasGroup m_fade;

    public WholeName(CanvasGroup fade) => m_fade = fade;

    protected override void OnLateUpdate()
    {
        if (Owner.Get<LocationMapIndicatorUI>() is not { } sign || Owner.GetAbove<MapIndicatorManager>() is not { } map) return;
        float step = map.Covers(sign.Plate.Grown(Room)) ? -Clock.RealDelta : Clock.RealDelta;
        m_fade.Alpha = Math.Clamp(m_fade.Alpha + step / FadeSeconds, 0, 1);
    }
}

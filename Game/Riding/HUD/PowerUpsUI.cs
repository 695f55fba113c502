/*
 * Builds a round-the-clock hidden icon for the speed boost and lets ShowSpeedBoost reveal it.
 * Build puts the component on the outer box, so hiding the icon leaves the component itself
 * active.
 */
using Quorvik.UI;

/// <summary>Shows the active power-up of the horse.</summary>
sealed class PowerUpsUI : Component
{
    const float Size = 76;

    public required SceneObject SpeedBoostIcon { get; init; }
    public required SceneObject SpeedBoostVFX { get; init; }

    public static Box Build(out PowerUpsUI powerUps) => new("Speed boost")
    {
        new Row(),
        new Box("Icon", Pin.At(Align.Centre, Size, Size))
        {
            Skin.Surface("pad"),
            new Box("Glow")
            {
                Skin.Ring("pad", "chosen"),
                new TweenAnimator
                {
                    AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, IgnoreTimeScale = false,
                    AfterEntrySequence = Moves.Pulse(0.35f), Looping = true, LoopType = LoopKind.Yoyo,
                },
            }.As(out var glow),
            new Box("Sign", Pin.Fill(Gap.Base)) { Skin.Picture(Skin.LineIcon("speed"), Palette.BrassLight) },
        }.As(out var icon),
        new PowerUpsUI { SpeedBoostIcon = icon, SpeedBoostVFX = glow }.As(out powerUps),
    };

    /// <summary>
    /// The glow lies inside the icon, and its pulse starts whenever it is enabled.
    /// </summary>
    public void ShowSpeedBoost(bool show) => SpeedBoostIcon.Active = SpeedBoostVFX.Active = show;

    /// <summary>
    /// Build leaves both boxes active, so they are hidden here until a boost begins.
    /// </summary>
    protected override void OnCreate() => ShowSpeedBoost(false);
}

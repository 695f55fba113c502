using Quorvik.UI;

/// <summary>A short message below the time of a race: a time bonus, a penalty, or a missed target.</summary>
static class RaceFlash
{
    /// <param name="colour">"good" or "bad".</param>
    public static Box Build(string name, string colour, string icon, Box text) => new(name, active: false)
    {
        Skin.Surface("bar", colour), new Row { Padding = new(Gap.Base, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        new Box("Icon", Pin.At(Align.Centre, 32, 32)) { Skin.Picture(Skin.LineIcon(icon), Palette.Cream) }, text,
    };

    /// <summary>Tells the player to return to a missed target: in red, and in green while the horse faces it again.</summary>
    public static Box Missed(string key, Func<ARaceToyManager> race)
    {
        var flash = Build("Missed", "bad", "flag", Ui.Label(Words.Of(key), TextSize.Heading, colour: Palette.Cream));
        flash.Add(new WayBack(race, flash.Get<Image>()!));
        return flash;
    }

    sealed class WayBack(Func<ARaceToyManager> race, Image surface) : Component
    {
        /// <summary>The horse faces the target from the first angle on, and until the second one, in degrees.</summary>
        const float Towards = 25, Past = 40;

        readonly Sprite? m_red = surface.Sprite, m_green = Skin.SurfaceSprite("bar", "good");

        protected override void OnLateUpdate() =>
            surface.Sprite = MathF.Abs(race().TurnToTarget) < (surface.Sprite == m_green ? Past : Towards) ? m_green : m_red;
    }
}

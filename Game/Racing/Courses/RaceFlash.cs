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

    /// <summary>Tells the player to return to a missed target.</summary>
    public static Box Missed(string key) =>
        Build("Missed", "bad", "flag", Ui.Label(Words.Of(key), TextSize.Heading, colour: Palette.Cream));
}

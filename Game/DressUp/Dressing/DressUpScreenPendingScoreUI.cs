/// <summary>Shows the score that the current outfit would get. Bonus stars are only revealed in the result.</summary>
sealed class DressUpScreenPendingScoreUI(StarGroupUI? starUI, SceneObject moreThanMaxStarsUI) : Component
{
    /// <summary>In fifths of stars.</summary>
    public const int MAX_STARS_SHOWN = 25;
    const float StarSize = 44;

    public static Box Build(out DressUpScreenPendingScoreUI score)
    {
        var stars = StarGroupUI.Build(out var group, StarSize);
        var more = new Box("More", active: false)
        {
            new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, Ui.Icon("sparkle", 34),
            Ui.Label(Words.Of("dress_up.dress_up_screen.more"), TextSize.Small, colour: Palette.BrassLight),
        };
        return new("Score") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, stars, more, (score = new(group, more)) };
    }

    public void RefreshUI(int starIncrements)
    {
        starUI?.Show(Math.Min(starIncrements, MAX_STARS_SHOWN), animate: false);
        moreThanMaxStarsUI.Active = starIncrements > MAX_STARS_SHOWN;
    }
}

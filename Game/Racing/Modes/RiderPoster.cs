using Quorvik.UI;

/// <summary>
/// A poster of rider and horse with their current outfits. When the horse isn't available for the race, its dark shape is shown instead.
/// </summary>
sealed class RiderPoster(string posterID)
{
    /// <summary>Width divided by height.</summary>
    public const float Ratio = 3 / 4f;

    readonly PosterUI m_poster = new() { ProfileSize = PortraitSizes.Poster };

    public Box Poster => field ??= new("Poster") { new AspectFitter { Ratio = Ratio, Covers = true }, m_poster };
    /// <summary>Must be below the composite that passes the horse on.</summary>
    public Box Silhouette { get; } = new("Silhouette", active: false)
    {
        new AspectFitter(), new HorsePortraitUI(), new UIReplaceColour { ReplaceColour = Palette.Walnut },
    };

    public void Show(PlayerHorseModel horse, bool isAvailable)
    {
        (Poster.Active, Silhouette.Active) = (isAvailable, !isAvailable);
        if (!isAvailable) return;
        var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(posterID);
        m_poster.Show(new(posterID, preset, GameState.Instance.PlayerAvatar, horse));
    }
}

using Quorvik.Graphics;

/// <summary>Shows a poster. Its box needs the proportions of the size: 3:4 for "Poster", 16:9 for "WidePoster".</summary>
sealed class PosterUI : APortraitUI<PosterGenerator, PosterData, PosterDataHash>;

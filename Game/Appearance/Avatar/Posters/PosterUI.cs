using Quorvik.Graphics;

/// <summary>Shows a poster. Its box has the shape of the size: 3 to 4 for "Poster", 16 to 9 for "WidePoster".</summary>
sealed class PosterUI : APortraitUI<PosterGenerator, PosterData, PosterDataHash>;

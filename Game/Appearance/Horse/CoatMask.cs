namespace Game;

/// <summary>
/// What can be painted on a coat. Each mask is a height map from 0, covered first, to 1, covered last;
/// four of them share a texture.
/// </summary>
enum CoatMask
{
    All, Points, Skin, Topline, Underside, Crest, Dorsal, Bars, Trunk, Dapples, Greying, Ticking, Streaks,
    Tobiano, Frame, Blanket, Spots, Flecks, Star, Stripe, Snip, Sock, Iris, Growth,
}

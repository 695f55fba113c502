namespace Content;

/// <summary>What coats are painted from. Each mask is a height map from 0, covered first, to 1, covered last.</summary>
enum CoatMask
{
    Points, Skin, Topline, Underside, Crest, Dorsal, Bars, Trunk, Dapples, Greying, Ticking, Streaks,
    Tobiano, Frame, Blanket, Spots, Flecks, Mottles, Star, Stripe, Snip, Sock, Iris,
}

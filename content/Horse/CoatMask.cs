namespace Content;

/// <summary>
/// The masks from which coats are painted. Each is a height map: areas with value 0 are covered first, those with 1 last.
/// </summary>
enum CoatMask
{
    Points, Skin, Topline, Underside, Crest, Dorsal, Bars, Trunk, Dapples, Greying, Ticking, Streaks,
    Tobiano, Frame, Blanket, Spots, Flecks, Mottles, Star, Stripe, Snip, Sock, Iris, Mud, Dust,
}

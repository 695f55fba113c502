using Game;

namespace Content;

/// <summary>What everybody wears.</summary>
sealed class Bare(RiderBody body, RiderHead head) : AWardrobe(body, head)
{
    public new Garment Body() => new(-1, BodyArea.None, base.Body.Naked);
}

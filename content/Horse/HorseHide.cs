namespace Content;

/// <summary>Defines where the skin is cut for the texture: along belly and jaw, on the inside of the legs, and around the heels.</summary>
sealed class HorseHide : ICuttingPattern
{
    /// <summary>
    /// Returns the number of a texture island. Legs are counted fore right, fore left, hind right, hind left; ears and eyes right, left;
    /// all others exist once.
    /// </summary>
    public static int Number(HorsePart part, int which = 0) => (int)part * 4 + which;
    public static HorsePart PartOf(int island) => (HorsePart)(island / 4);

    public int Cuts => 3;

    public int Island(Vector3 place)
    {
        var (part, which) = At(place);
        return Number(part, which);
    }

    static (HorsePart Part, int Which) At(Vector3 p)
    {
        int left = p.X < 0 ? 1 : 0, leg = left + (p.Z < 0 ? 2 : 0);
        p.X = MathF.Abs(p.X);
        if (HorseBody.InHoof(p)) return (p.Y < 0.004f ? HorsePart.Sole : HorsePart.Hoof, leg);
        // The cut is lower on the inside of the leg: if it touched the breast, there would be holes.
        if (MathF.Abs(p.Z) > 0.33f && p.Y < (p.Z > 0 ? 0.79f + 0.12f * Sdf.Ramp(0.11f, 0.22f, p.X) : 0.82f)) return (HorsePart.Leg, leg);
        if (HorseHead.EarHeight(p) > 0.012f && p.Y > 1.9f && HorseHead.Ear(p) < HorseBody.Earless(p))
            return (HorseHead.InsideEar(p) ? HorsePart.EarInner : HorsePart.EarOuter, left);
        return (HorseHead.Share(p) > 0.5f && HorseHead.ToHead(p).Z > -0.055f ? HorsePart.Head : HorsePart.Body, 0);
    }

    public (bool Side, bool Open) Cut(int island, int cut, Vector3 p, Vector3 normal)
    {
        float x = MathF.Abs(p.X), middle = HorseBody.LegMiddle(p);
        return (PartOf(island), cut) switch
        {
            (HorsePart.Body, 0) => (p.X > 0, normal.Y < 0.15f || p.Z > 0.5f && normal.Z > 0.3f),
            (HorsePart.Body, 1) => (p.Z > 0.50f, x < 0.15f && p.Y < 0.95f),
            (HorsePart.Body, 2) => (p.Z > -0.60f, x < 0.15f && p.Y < 1.15f),
            (HorsePart.Head, 0) => (p.X > 0, Vector3.Dot(normal, HorseHead.Up) < -0.1f || HorseHead.ToHead(p).Y < -0.03f),
            (HorsePart.Leg, 0) => (p.Z > middle, x < 0.15f),
            (HorsePart.Hoof, 0) => (x > 0.15f, p.Z < middle),
            _ => (false, false),
        };
    }
}

using static Content.Saddler;

namespace Content;

using HorseMotion;

/// <summary>A snaffle bridle with a cavesson, laid out from eye, ear and mouth in the frame of the <see cref="HorseHead"/>.</summary>
sealed class Bridle(int level)
{
    const float RingRadius = 0.027f, Thick = 0.0045f;

    static readonly Vector3 s_ear = HorseHead.ToHead(Joints.EarBase), s_eye = HorseHead.Eye, s_mouth = HorseHead.MouthCorner;
    static readonly Vector3 s_down = HorseHead.FromHead(Vector3.UnitZ) - Joints.Poll;
    /// <summary>Below the ear, where browband, cheek piece and throatlatch meet.</summary>
    static readonly Vector3 s_temple = Side(s_ear.Z + 0.032f, s_ear.Y - 0.066f);
    /// <summary>The noseband is two fingers below the cheekbone.</summary>
    static readonly float s_nose = float.Lerp(s_eye.Z, s_mouth.Z, 0.62f);

    /// <summary>The notch between jaw and neck, which is the point of the underside nearest to the poll.</summary>
    static readonly Vector3 s_throat = Enumerable.Range(-20, 50).Select(degrees => float.SinCosPi(degrees / 180f))
        .Select(way => Out(Joints.Poll, new(0, -way.CosPi, way.SinPi))).MinBy(p => Vector3.Distance(p, Joints.Poll));

    /// <summary>The centre of the right ring; the mouthpiece is attached to its front.</summary>
    static readonly Vector3 s_ring = Side(s_mouth.Z - 0.010f, s_mouth.Y - 0.014f) + new Vector3(0.013f, 0, 0);

    /// <summary>Where the right rein is attached.</summary>
    public static Vector3 ReinEnd => s_ring + Vector3.Normalize(new(0, 0.1f, -1)) * (RingRadius - 0.004f);

    int Count(int finest) => Math.Max(3, finest * (3 - level) / 3);

    public Shape All()
    {
        Vector3 fork = Side(s_ear.Z + 0.062f, s_ear.Y - 0.072f), belowEye = Side(s_eye.Z + 0.01f, s_eye.Y - 0.072f);
        var crown = Laid(8, 0.003f, Poll, BehindEar, s_temple, fork);
        var cheek = Laid(10, 0.006f, s_temple, belowEye, Side(s_nose - 0.04f, s_mouth.Y - 0.002f),
            Side(s_mouth.Z - 0.012f - RingRadius, s_mouth.Y - 0.010f));
        cheek[^1] = cheek[^1] with { Place = s_ring - s_down * (RingRadius - 0.006f) };
        StrapPoint[] throat = Throat(), nose = Nose();
        var brow = Laid(8, 0.005f, Round(s_ear.Z + 0.088f, 0), Round(s_ear.Z + 0.078f, 30),
            Side(s_ear.Z + 0.048f, s_ear.Y - 0.040f), Side(s_ear.Z + 0.026f, s_ear.Y - 0.076f));
        List<Shape> parts =
        [
            Strap(crown, 0.026f, Thick, shade: 0.7f), Strap(cheek, 0.015f, Thick, shade: 0.7f), Strap(throat, 0.011f, Thick, shade: 0.7f),
            Strap(brow, 0.019f, 0.008f, shade: 0.7f), Strap(nose, 0.027f, 0.006f, shade: 0.7f),
            Ring(new(s_ring, Vector3.Normalize(new(1, 0, 0.12f))), s_down, Circle(RingRadius, Count(14)), 0.0038f, 4 - level / 2),
        ];
        if (level == 0) parts.AddRange(Fittings(cheek, throat, brow, nose));
        return Pair([.. parts]);
    }

    /// <summary>A halter: wider than a bridle, without bit and browband; its cheek pieces end at the noseband.</summary>
    public Shape Halter()
    {
        const float wide = 0.026f, radius = 0.021f;
        StrapPoint[] cheek = ToNose(0.004f), nose = Nose();
        return Pair(Strap(Laid(6, 0.003f, Poll, BehindEar, s_temple), wide, Thick), Strap(cheek, wide, Thick), Strap(nose, wide, Thick),
            Strap(Throat(), wide * 0.7f, Thick),
            Ring(Raised(cheek[^1], Thick), s_down, Circle(radius, Count(14)), 0.0042f, 4 - level / 2));
    }

    static Vector3 Poll => Out(Joints.EarBase with { X = 0 } + new Vector3(0, -0.050f, -0.050f), Vector3.UnitY);
    static Vector3 BehindEar => Out(Joints.EarBase with { X = 0 } + new Vector3(0, -0.020f, -0.048f), Vector3.UnitX);

    StrapPoint[] Throat() => Laid(12, 0.005f, s_temple, Towards(0.40f, 0.022f), Towards(0.80f, 0.024f),
        s_throat + new Vector3(0, -0.016f, -0.020f));

    StrapPoint[] Nose() => Laid(12, 0.003f, [.. Enumerable.Range(0, 7).Select(i => Round(s_nose - 0.002f * i, 30 * i))]);

    /// <summary>The strap from the temple to the noseband.</summary>
    StrapPoint[] ToNose(float gap) => Laid(8, gap, s_temple, Side(s_eye.Z + 0.01f, s_eye.Y - 0.066f),
        Side(s_nose - 0.06f, s_mouth.Y + 0.018f), Side(s_nose, s_mouth.Y + 0.016f));

    /// <summary>Details that are visible only from near: the strap of the noseband, buckles, the mouthpiece, and light piping.</summary>
    IEnumerable<Shape> Fittings(StrapPoint[] cheek, StrapPoint[] throat, StrapPoint[] brow, StrapPoint[] nose) =>
    [
        Strap(ToNose(0.002f), 0.011f, 0.004f, shade: 0.6f),
        On(cheek, 3, 0.015f), On(throat, 3, 0.011f),
        Cord([new(Side(s_mouth.Z + 0.008f, s_mouth.Y) - new Vector3(0.012f, 0, 0), s_down),
            new(s_ring + s_down * 0.020f + HorseHead.Up * 0.021f + new Vector3(0.004f, 0, 0), s_down)],
            0.0065f, 5, TackStuff.Steel),
        Strap([.. brow[..^1].Select(at => Raised(at, 0.008f))], 0.008f, 0.003f, TackStuff.Piping),
        Strap([.. nose[..5].Select(at => Raised(at, 0.0055f))], 0.013f, 0.004f, shade: 1.1f),
    ];

    static Shape On(StrapPoint[] strap, int at, float wide) =>
        Buckle(Raised(strap[at], Thick + 0.001f), strap[at + 1].Place - strap[at - 1].Place, wide);
    static StrapPoint Raised(StrapPoint at, float by) => at with { Place = at.Place + at.Up * by };

    /// <summary>Returns the point on the skin for a position in the side view.</summary>
    static Vector3 Side(float along, float up) => Out(HorseHead.FromHead(new(0, up, along)), Vector3.UnitX);

    /// <summary>Returns a point on the skin between temple and throat, and a distance behind it.</summary>
    static Vector3 Towards(float share, float behind) =>
        Out(Vector3.Lerp(s_temple, s_throat, share) with { X = 0 } - s_down * behind, Vector3.UnitX);

    /// <summary>Returns the point on the skin at this angle around the head, in degrees from the front of the face.</summary>
    static Vector3 Round(float along, float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return Out(HorseHead.FromHead(new(0, -0.01f, along)), Vector3.UnitX * sin + HorseHead.Up * cos, 0.25f);
    }

    /// <summary>Lays a strap through these points along the skin, stretched across hollows.</summary>
    StrapPoint[] Laid(int finest, float gap, params Vector3[] through)
    {
        const int Fine = 4;
        int count = (Count(finest) - 1) * Fine + 1;
        float Off(Vector3 p) => HorseBody.Earless(p) - gap - 0.005f * level;
        Vector3[] way = [.. Enumerable.Range(0, count).Select(i => Spline.At(through, i / (count - 1f)))];
        for (int i = 0; i < count; i++)
            for (int round = 0; round < 5; round++) way[i] = Field.Onto(Off, way[i], 0.01f);
        Vector3[] ups = [.. way.Select(p => Field.Normal(HorseBody.Earless, p, 0.012f))];
        for (int round = 0; round < 20; round++)
            for (int i = 1; i < count - 1; i++)
                way[i] += ups[i] * MathF.Max(0, Vector3.Dot((way[i - 1] + way[i + 1]) / 2 - way[i], ups[i]));
        return [.. Enumerable.Range(0, Count(finest)).Select(i => new StrapPoint(way[i * Fine], ups[i * Fine]))];
    }
}

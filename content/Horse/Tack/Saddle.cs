using static Content.Saddler;
using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>A general purpose saddle on its pad, positioned with the coordinates of the <see cref="Barrel"/>.</summary>
sealed class Saddle(Barrel barrel, int level)
{
    /// <summary>The distance between skin and outer surface, in metres.</summary>
    const float PadLift = 0.013f, FlapLift = 0.029f;
    /// <summary>Where the stirrup leathers are attached.</summary>
    const float Bar = 0.122f;
    const float LeatherWidth = 0.030f;
    /// <summary>From the tread of the stirrup to the opening for the leather.</summary>
    const float IronHeight = 0.118f;

    int Steps => 3 - level;
    int Count(int finest) => Math.Max(2, finest * Steps / 3);
    StrapPoint On(Vector2 at, float lift) => barrel.At(at, lift + 0.007f * level);

    /// <summary>The deepest point of the seat.</summary>
    public Vector3 Seat => OnSeat(default, 0);

    /// <summary>The centre of the right stirrup's tread, where a leg that lies against the horse holds it.</summary>
    public Vector3 Tread => new(barrel.At(new(0.04f, 0.56f), 0).Place.X + 0.078f, Seat.Y + RiderMotion.Astride.Leathers, Seat.Z + Bar);

    public Shape Pad()
    {
        float[] rows = level == 0 ? [0, 0.025f, 0.055f, 0.10f, 0.16f, 0.23f, 0.30f, 0.37f, 0.43f, 0.48f, 0.52f, 0.545f, 0.56f, 0.565f]
            : [0, 0.04f, 0.10f, 0.22f, 0.35f, 0.46f, 0.53f, 0.565f];
        int columns = Count(9);
        Vector2 At(int row, int column) => new(float.Lerp(PadBack(rows[row]), PadFront(rows[row]), column / (columns - 1f)), rows[row]);
        var cloth = Grid(columns, rows.Length, TackStuff.Quilt, (column, row) => (On(At(row, column), PadLift).Place, At(row, column), 1));
        Vector2[] hem =
        [
            .. rows.Select((_, row) => At(row, 0)), .. Enumerable.Range(1, columns - 2).Select(column => At(rows.Length - 1, column)),
            .. rows.Select((_, row) => At(rows.Length - 1 - row, columns - 1)),
        ];
        return Pair(cloth, Strap([.. hem.Select(at => On(at, 0.002f))], 0.022f, PadLift + 0.001f, TackStuff.Binding));
    }

    static float PadBack(float down) => -0.255f + 0.075f * Ramp(0.05f, 0.60f, down) + Corner(down, 0.12f);
    static float PadFront(float down) => 0.262f + 0.082f * Ramp(0, 0.28f, down) - 0.075f * Ramp(0.28f, 0.62f, down) - Corner(down, 0.12f);

    static float Corner(float down, float radius)
    {
        float into = Math.Clamp(down - 0.565f + radius, 0, radius);
        return radius - MathF.Sqrt(radius * radius - into * into);
    }

    public Shape Leather() => level switch
    {
        0 => Shape.Together(SeatWithWelt(), Pair(Flap(), KneeRoll(), Skirt(), Panel(), Girth()), Fittings()),
        1 => Shape.Together(SeatWithWelt(), Pair(Flap(), KneeRoll(), Skirt(), Panel(), Girth())),
        _ => Shape.Together(SeatWithWelt(), Pair(Flap(), Girth())),
    };

    /// <summary>Narrow in front, wide at the back.</summary>
    Shape SeatWithWelt()
    {
        Vector2[] half = [new(0.232f, 0.050f), new(0.185f, 0.072f), new(0.10f, 0.070f), new(0.01f, 0.098f),
            new(-0.08f, 0.128f), new(-0.160f, 0.118f), new(-0.205f, 0.066f)];
        var outline = Round(Steps,
            [new(0.240f, 0), .. half, new(-0.217f, 0), .. Enumerable.Reverse(half).Select(p => p with { Y = -p.Y })]);
        var seat = Piece(outline, 5, TackStuff.Leather, 1.08f, (at, _) => OnSeat(at, 0), at =>
            On(at with { X = at.X + 0.012f * Ramp(-0.08f, -0.21f, at.X) - 0.008f * Ramp(0.1f, 0.24f, at.X), Y = at.Y * 0.94f },
                PadLift).Place);
        if (level > 0) return seat;
        return Shape.Together(seat,
            Cord([.. outline.Append(outline[0]).Select(at => On(at, 0) with { Place = OnSeat(at, -0.004f) })],
                0.006f, 4, TackStuff.Leather, 1.25f));
    }

    Vector3 OnSeat(Vector2 at, float lift)
    {
        float behind = Ramp(0.03f, -0.245f, at.X), ahead = MathF.Max(0, at.X) / 0.24f;
        float rise = 0.078f * behind * MathF.Sqrt(behind) + 0.006f * ahead * ahead * Ramp(0.09f, 0, MathF.Abs(at.Y))
            + 0.25f * at.Y * at.Y * Ramp(0.1f, -0.1f, at.X);
        return On(at, 0.052f + lift).Place + new Vector3(0, rise, 0);
    }

    /// <summary>Cut forward to make room for the knee; at the top it continues to the seat.</summary>
    Shape Flap() => Piece(Round(Steps,
        new(0.235f, 0.060f), new(0.290f, 0.150f), new(0.322f, 0.265f), new(0.300f, 0.385f), new(0.225f, 0.480f), new(0.120f, 0.515f),
        new(0.020f, 0.485f), new(-0.022f, 0.390f), new(-0.030f, 0.250f), new(-0.035f, 0.110f), new(0.100f, 0.060f)),
        4, TackStuff.Leather, 1, (at, _) => OnFlap(at, 0).Place, at => On(at, PadLift - 0.002f).Place);

    StrapPoint OnFlap(Vector2 at, float lift) => On(at, FlapLift + 0.010f * Ramp(0.22f, 0.06f, at.Y) + lift);

    Shape KneeRoll() => Piece(Round(Steps - 1,
        new(0.250f, 0.118f), new(0.292f, 0.185f), new(0.311f, 0.268f), new(0.290f, 0.378f), new(0.240f, 0.440f), new(0.212f, 0.390f),
        new(0.208f, 0.280f), new(0.212f, 0.165f)),
        3, TackStuff.Suede, 1, (at, far) => OnFlap(at, 0.005f + 0.017f * (1 - far * far)).Place, at => OnFlap(at, -0.002f).Place);

    /// <summary>Covers the bar to which the stirrup leather is attached.</summary>
    Shape Skirt() => Piece(Round(Steps - 1,
        new(0.215f, 0.060f), new(0.218f, 0.125f), new(0.170f, 0.168f), new(0.090f, 0.172f), new(0.000f, 0.150f), new(-0.085f, 0.128f),
        new(-0.010f, 0.085f), new(0.100f, 0.055f)),
        2, TackStuff.Leather, 0.92f, (at, _) => On(at, 0.048f).Place, at => On(at, 0.034f).Place);

    /// <summary>The cushion below the back of the seat, at one side of the spine.</summary>
    Shape Panel() => Piece(Round(Steps - 1,
        new(0.020f, 0.060f), new(0.020f, 0.200f), new(-0.070f, 0.178f), new(-0.160f, 0.160f), new(-0.218f, 0.125f), new(-0.228f, 0.060f),
        new(-0.205f, 0.022f), new(-0.090f, 0.030f)),
        2, TackStuff.Leather, 0.75f, (at, far) => On(at, 0.022f + (0.034f - 0.012f * far * far) * Ramp(0.03f, -0.16f, at.X)).Place,
            at => On(at, PadLift - 0.004f).Place);

    /// <summary>A hand's breadth behind the elbow, and cut out there. It comes down over the pad.</summary>
    Shape Girth()
    {
        int rows = Count(13);
        float ahead = Joints.Elbow.Z - Barrel.Middle - 0.285f, around = barrel.Around(ahead);
        float[] columns = [-1, -0.9f, 0, 0.9f, 1];
        return Grid(columns.Length, rows, TackStuff.Leather, (column, row) =>
        {
            float down = float.Lerp(0.44f, around, row / (rows - 1f)), half = 0.038f + 0.014f * Ramp(around - 0.25f, around - 0.08f, down);
            float x = ahead - 0.035f * Ramp(around - 0.1f, 0.44f, down) + half * columns[column], edge = 1 - MathF.Abs(columns[column]);
            var place = On(new(x, down * barrel.Around(x) / around), (edge > 0 ? 0.009f : 0) + 0.012f * Ramp(0.68f, 0.60f, down)).Place;
            return (row == rows - 1 ? place with { X = 0 } : place, new(down, half * edge), edge > 0 ? 0.8f : 0.5f);
        });
    }

    /// <summary>The nail at the front of each skirt, and the ring in front of it.</summary>
    Shape Fittings()
    {
        var nail = On(new(0.198f, 0.105f), 0.048f);
        var dee = OnFlap(new(0.243f, 0.092f), 0.004f);
        return Pair(Ring(nail, Vector3.UnitZ, Circle(0.003f, 6), 0.0035f, 3), Ring(dee, Vector3.UnitZ, Circle(0.010f, 7), 0.002f, 3));
    }

    /// <summary>
    /// Builds a piece of leather with a rounded edge. 'face' returns its surface for a point and its relative distance from the centre (0
    /// to 1), 'foot' returns where the edge meets what is below.
    /// </summary>
    Shape Piece(Vector2[] outline, int rings, TackStuff stuff, float shade, Func<Vector2, float, Vector3> face, Func<Vector2, Vector3> foot)
    {
        const float Edge = 0.004f;
        rings = Count(rings);
        var middle = outline.Aggregate(Vector2.Add) / outline.Length;
        var along = new float[outline.Length + 1];
        for (int i = 1; i < along.Length; i++) along[i] = along[i - 1] + Vector2.Distance(outline[i - 1], outline[i % outline.Length]);
        return Grid(rings + 3, along.Length, stuff, (ring, i) =>
        {
            Vector2 rim = outline[i % outline.Length],
                way = outline[(i + 1) % outline.Length] - outline[(i + outline.Length - 1) % outline.Length];
            if (ring > rings + 1) return (foot(rim), new(along[i], -0.01f), shade * 0.35f);
            if (ring > rings) return (face(rim, 1) + Vector3.Normalize(foot(rim) - face(rim, 1)) * Edge, new(along[i], 0), shade * 0.7f);
            float deep = MathF.Max(Edge * 2, Vector2.Dot(rim - middle, Vector2.Normalize(new(way.Y, -way.X))));
            float far = MathF.Pow(ring / (float)rings, 0.8f) * (1 - Edge / deep);
            return (face(Vector2.Lerp(middle, rim, far), far), new(along[i], deep * (1 - far)), shade * (1.12f - 0.24f * far * far));
        });
    }

    /// <summary>The right stirrup leather, from below the skirt over the flap to the stirrup.</summary>
    public Shape HangingLeather()
    {
        var eye = new StrapPoint(Tread + new Vector3(0, IronHeight, 0), Vector3.UnitX);
        return Strap([.. DownTheFlap(Bar, 0.15f, 0.36f, 0.003f), eye], LeatherWidth, 0.006f, shade: 0.55f);
    }

    public Shape HangingIron() => Iron(new(Tread, Vector3.UnitZ), Vector3.UnitY);

    /// <summary>The stirrup of a horse without a rider: slid up to the skirt, with the leather tucked through it.</summary>
    public Shape RunUp()
    {
        StrapPoint eye = OnFlap(new(Bar, 0.185f), 0.014f), tread = OnFlap(new(Bar, 0.185f + IronHeight), 0.020f);
        var up = Vector3.Normalize(eye.Place - tread.Place);
        var iron = Iron(new(eye.Place - up * IronHeight, Vector3.Normalize(eye.Up + tread.Up)), up);
        StrapPoint[] over = [OnFlap(new(Bar, 0.168f), 0), OnFlap(new(Bar, 0.190f), 0.022f), OnFlap(new(Bar, 0.225f), 0.018f),
            .. DownTheFlap(Bar, 0.285f, 0.465f, 0.006f)];
        return Pair(iron, Strap(over, LeatherWidth, 0.007f, shade: 0.5f));
    }

    IEnumerable<StrapPoint> DownTheFlap(float ahead, float from, float to, float lift) =>
        Enumerable.Range(0, Count(6)).Select(i => OnFlap(new(ahead, float.Lerp(from, to, i / (Count(6) - 1f))), lift));

    /// <summary>Builds a stirrup: a steel bow with a rubber tread. The foot goes through it in the direction of the tread's Up.</summary>
    Shape Iron(StrapPoint tread, Vector3 up)
    {
        var side = Vector3.Normalize(Vector3.Cross(up, tread.Up));
        StrapPoint At(float x, float y, Vector3 face) => new(tread.Place + side * x + up * y, face);
        Vector3[] bow = [new(-0.058f, -0.012f, 0), new(-0.060f, 0.040f, 0), new(-0.040f, 0.092f, 0), new(0, IronHeight - 0.006f, 0)];
        bow = [.. bow, .. bow[..^1].Reverse().Select(p => p with { X = -p.X })];
        int count = Count(13);
        return Shape.Together(
            Cord([.. Enumerable.Range(0, count).Select(i => Spline.At(bow, i / (count - 1f))).Select(p => At(p.X, p.Y, tread.Up))],
                0.006f, Steps + 2, TackStuff.Steel),
            Strap([At(-0.062f, -0.014f, up), At(0.062f, -0.014f, up)], 0.044f, 0.008f, TackStuff.Steel),
            Strap([At(-0.050f, -0.007f, up), At(0.050f, -0.007f, up)], 0.036f, 0.007f, TackStuff.Rubber));
    }
}

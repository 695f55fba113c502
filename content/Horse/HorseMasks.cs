using static Content.Noise;
using static Content.Sdf;

namespace Content;

/// <summary>Draws the masks from positions on the body, so that patterns continue across the seams of the texture.</summary>
static class HorseMasks
{
    const float Least = 1e-4f;

    /// <summary>For these masks, a coverage of one half covers half of the horse's surface.</summary>
    static readonly CoatMask[] s_byArea =
        [CoatMask.Topline, CoatMask.Underside, CoatMask.Greying, CoatMask.Tobiano, CoatMask.Frame, CoatMask.Blanket];

    /// <summary>Returns all masks; unused pixels are 0.</summary>
    public static Dictionary<CoatMask, float[]> Draw(HorseModel model)
    {
        var kinds = Enum.GetValues<CoatMask>();
        float[][] maps = [.. kinds.Select(_ => new float[model.Sheet.Size * model.Sheet.Size])];
        model.Sheet.Paint((texel, _, place, normal, _) =>
        {
            var spot = new Spot(place, normal);
            foreach (var kind in kinds)
                maps[(int)kind][texel] = MathF.Max(Height(kind, spot) + (s_byArea.Contains(kind) ? 9 : 0), Least);
        });
        Parallel.ForEach(s_byArea, kind => Level(maps[(int)kind]));
        return kinds.ToDictionary(kind => kind, kind => maps[(int)kind]);
    }

    /// <summary>
    /// Replaces each height by the share of the surface that is lower, so that a coverage of one half covers half of the horse.
    /// </summary>
    static void Level(float[] map)
    {
        var sorted = map.Where(height => height > 0).Order().ToArray();
        for (int i = 0; i < map.Length; i++)
            if (map[i] > 0) map[i] = MathF.Max(Least, (float)LowerBound(sorted, map[i]) / sorted.Length);
    }

    static int LowerBound(float[] sorted, float value)
    {
        int low = 0, high = sorted.Length;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (sorted[middle] < value) low = middle + 1; else high = middle;
        }
        return low;
    }

    readonly struct Spot(Vector3 place, Vector3 normal)
    {
        public readonly Vector3 Place = place, Normal = normal;
        public readonly Vector3 OnHead = HorseHead.ToHead(place);
        /// <summary>0 on the trunk, 1 on the lower legs.</summary>
        public readonly float Leg = Ramp(0.95f, 0.60f, place.Y);
        /// <summary>0 on the neck, 1 on the head.</summary>
        public readonly float Face = HorseHead.Share(place);
        /// <summary>1 at the front of the face, -1 below the jaw.</summary>
        public readonly float Up = Vector3.Dot(normal, HorseHead.Up);
    }

    static float Height(CoatMask kind, in Spot s)
    {
        Vector3 p = s.Place, g = p, head = s.OnHead, n = s.Normal;
        Vector3 eye = (head with { X = MathF.Abs(head.X) }) - HorseHead.Eye;
        switch (kind)
        {
            case CoatMask.Points:
                float ears = p.Y > 1.93f && p.Z > 1.03f ? 0.95f - 4.6f * (p.Y - 1.98f) : 1;
                return MathF.Min(ears, p.Y / 0.92f + 0.10f * (Cloud(g * 14, 3) - 0.5f));
            case CoatMask.Skin:
                float nose = (head - new Vector3(0, -0.04f, 0.55f)).Length() / 0.33f;
                return MathF.Min(nose, AroundEye(eye)) + 0.05f * (Cloud(g * 40, 2) - 0.5f);

            case CoatMask.Topline: return -n.Y + 0.3f * Cloud(g * 5, 3) + 0.6f * s.Leg;
            case CoatMask.Underside: return n.Y + 0.25f * Cloud(g * 5, 3) + 0.8f * s.Leg;
            case CoatMask.Crest:
                float neck = Ramp(0.50f, 0.28f, p.Z) + Ramp(1.04f, 1.10f, p.Z) + (n.Y < 0 ? 1 : 0);
                return MathF.Abs(p.X) / 0.13f + 0.25f * (Cloud(g * new Vector3(90, 90, 160), 2) - 0.5f) + neck;
            case CoatMask.Dorsal: return MathF.Abs(p.X) / 0.25f + 0.03f * Cloud(g * 30, 2) + (n.Y < 0.2f || p.Z > 1.02f ? 1 : 0);
            case CoatMask.Bars:
                float joint = MathF.Abs(p.Y - (p.Z > 0 ? 0.62f : 0.68f)) / 0.22f;
                return 0.5f + 0.5f * MathF.Sin(p.Y * 150 + 9 * Smooth(g * new Vector3(18, 6, 18))) + 0.9f * joint * joint;
            case CoatMask.Trunk: return MathF.Max(Ramp(1.05f, 0.45f, p.Y), Ramp(0.75f, 1.2f, p.Z)) + 0.2f * (Cloud(g * 9, 3) - 0.5f);

            case CoatMask.Dapples:
                var cell = Cells(g * 19 + new Vector3(Cloud(g * 12, 2), Cloud(g * 12 + new Vector3(9), 2), 0));
                return 0.14f + 0.62f * cell.Near + 0.13f * Ramp(0.50f, 0, cell.Next - cell.Near) + 0.45f * (Cloud(g * 6, 2) - 0.5f);
            case CoatMask.Greying: return 0.9f * s.Leg - 0.6f * s.Face + 0.35f * Ramp(-0.35f, -0.7f, p.Z)
                + 0.25f * n.Y + 0.45f * Cloud(g * 6, 4);
            case CoatMask.Ticking: return Cloud(g * new Vector3(420, 260, 260), 2) * 1.6f - 0.3f;
            case CoatMask.Streaks: return Cloud(g * (s.Leg > 0.5f ? new Vector3(330, 60, 330) : new Vector3(330, 200, 70)), 2)
                * 1.6f - 0.3f;

            case CoatMask.Tobiano:
                Vector3 bent = g * 2.1f + 0.8f * new Vector3(Cloud(g * 3, 2), Cloud(g * 3 + new Vector3(5), 2), 0)
                    + new Vector3(3.7f, 1.3f, 8.2f);
                float breast = Ramp(0.35f, 0.75f, p.Z) * Ramp(1.5f, 1.2f, p.Y);
                return Smooth(bent) + 0.06f * Cloud(g * 16, 2) - 0.35f * s.Leg - 0.12f * n.Y + 0.75f * s.Face + 0.2f * breast;
            case CoatMask.Frame:
                float barrel = new Vector2((p.Y - 1.12f) * 1.6f, p.Z + 0.05f).Length(),
                    throat = new Vector2(p.Y - 1.45f, (p.Z - 0.72f) * 1.2f).Length();
                float rough = Cloud(g * new Vector3(4, 6, 4.5f) + new Vector3(2.1f, 4.2f, 0.3f), 5);
                return 0.8f * MathF.Min(barrel, throat + 0.1f) + 0.9f * rough + 0.4f * MathF.Max(0, n.Y) + 0.6f * s.Leg + 0.3f * s.Face;
            case CoatMask.Blanket:
                return ((p - new Vector3(0, 1.45f, -0.62f)) * new Vector3(0.8f, 1.1f, 0.8f))
                    .Length() + 0.35f * Cloud(g * 9, 5) + 0.3f * s.Leg;
            case CoatMask.Spots:
                var spot = Cells(g * new Vector3(13, 13, 10) + new Vector3(4.4f));
                return 0.62f * spot.Near / (0.35f + 0.45f * spot.Id) + 0.22f * (Cloud(g * 45, 2) - 0.5f);
            case CoatMask.Flecks:
                // Dots of about a centimetre, dense on head, neck and shoulder and sparse behind. Smaller ones would be lost in the
                // texture.
                var fleck = Cells(g * new Vector3(60, 60, 42));
                float share = (0.15f + 0.65f * Ramp(-0.4f, 0.6f, p.Z)) * (1 - 0.7f * s.Leg), radius = 0.24f + 0.24f * (fleck.Id * 9 % 1);
                return MathF.Max(fleck.Id / share, fleck.Near / radius) / 2;

            case CoatMask.Mottles: return Cloud(g * 62, 2);
            case CoatMask.Mud: return Mud(p);
            case CoatMask.Dust: return Dust(p);

            case CoatMask.Star:
                float below = head.Z - 0.115f;
                return new Vector2(head.X / 0.11f, below / (below > 0 ? 0.17f : 0.10f)).Length() + 0.22f * (Cloud(g * 38, 3) - 0.5f)
                    + (s.Up < 0.2f ? 1 : 1 - s.Face);
            case CoatMask.Stripe: return Blaze(s);
            case CoatMask.Snip: return (head - new Vector3(0.006f, 0.012f, 0.545f)).Length() / 0.16f + 0.14f * (Cloud(g * 45, 3) - 0.5f);
            case CoatMask.Sock:
                float edge = Cloud(g * new Vector3(22, 3, 22), 2) - 0.5f;
                return (p.Y - 0.05f) / 0.75f + edge * (0.05f + 0.25f * Math.Clamp(p.Y, 0, 0.6f)) + 0.015f * Cloud(g * 90, 2);

            case CoatMask.Iris:
                float x = Vector3.Dot(eye, HorseHead.EyeLong), y = Vector3.Dot(eye, HorseHead.EyeHigh), r = new Vector2(x, y).Length();
                float pupil = r / MathF.Max(new Vector2(x / 0.0165f, y / 0.0085f).Length(), 1e-5f), iris = 0.0275f;
                return r < pupil ? 0.25f * r / pupil : 0.25f + 0.5f * (r - pupil) / (iris - pupil);
            default: throw new ArgumentOutOfRangeException(nameof(kind));
        }
    }

    /// <summary>An almond shape like that of the eye, extended towards its inner corner.</summary>
    static float AroundEye(Vector3 eye) => eye.Length() > 0.09f ? 1
        : new Vector2((Vector3.Dot(eye, HorseHead.EyeLong) - 0.003f) / 0.138f, (Vector3.Dot(eye, HorseHead.EyeHigh) - 0.002f) / 0.084f)
            .Length();

    /// <summary>A blaze: wide between the eyes, narrow on the nose, wide between the nostrils, and slightly irregular.</summary>
    static float Blaze(in Spot s)
    {
        Vector3 head = s.OnHead, g = s.Place;
        float sway = 0.034f * (Smooth(new(7.7f, 0.5f, head.Z * 11)) - 0.5f);
        float wide = 0.165f - 0.055f * Ramp(0.16f, 0.30f, head.Z) + 0.05f * Ramp(0.36f, 0.48f, head.Z);
        float ends = 0.5f * Ramp(0.13f, 0.02f, head.Z) + 0.3f * Ramp(0.50f, 0.58f, head.Z);
        float ragged = 0.16f * (Cloud(g * 30, 2) - 0.5f) + 0.035f * (Smooth(g * 130) - 0.5f);
        return MathF.Abs(head.X - sway) / wide + ends + ragged + 0.8f * Ramp(0.3f, -0.6f, s.Up) + 2 * (1 - s.Face);
    }

    /// <summary>Splashes of mud on the legs, less of them further up.</summary>
    static float Mud(Vector3 p)
    {
        var drop = Cells(p * new Vector3(34, 26, 30));
        float splashes = 0.75f * drop.Near / (0.22f + 0.38f * drop.Id) + 0.45f * p.Y - 0.05f;
        return MathF.Min(splashes, p.Y / 0.55f + 0.9f * (Cloud(p * new Vector3(30, 10, 30), 3) - 0.5f));
    }

    /// <summary>Dry earth where a horse rolls: on croup, shoulder, flank and cheek, in soft smudges.</summary>
    static float Dust(Vector3 p)
    {
        var side = p with { X = MathF.Abs(p.X) };
        float lain = MathF.Min(MathF.Min(Lying(new(0.2f, 1.26f, -0.66f), 0.24f), Lying(new(0.22f, 1.1f, 0.48f), 0.2f)),
            MathF.Min(Lying(new(0.26f, 1.02f, -0.12f), 0.26f), Lying(HorseHead.FromHead(new(0.09f, -0.08f, 0.16f)), 0.1f)));
        return lain + 0.8f * (Cloud(p * new Vector3(14, 20, 13), 4) - 0.5f);

        float Lying(Vector3 middle, float wide) => 0.5f * Vector3.Distance(side, middle) / wide;
    }
}

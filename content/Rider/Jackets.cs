using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>Jackets and coats, which are worn over a top.</summary>
sealed class Jackets(RiderBody body, RiderHead head) : AUpperWear(body, head)
{
    const int Inner = 8, Outer = 9;

    /// <summary>A padded vest with a standing collar. The quilting is modelled, and each of its seams is an edge of the mesh.</summary>
    public Garment QuiltedVest()
    {
        static float Zip(Vector3 p) => MathF.Max(p.X - 0.006f, -p.Z);
        static float Seams(Vector3 p) => MathF.Max(MathF.Cos((p.Y - 0.012f) / 0.052f * MathF.PI) * 0.0165f, p.Y - 1.338f);
        static float Armhole(Vector3 p) =>
            Vector3.Dot(p - new Vector3(0.146f, 1.340f, 0), Vector3.Normalize(new(0.99f, 0.10f, 0))) - 0.08f * Ramp(1.24f, 1.10f, p.Y);
        static float Rim(Vector3 p) => p.Y + p.Z * 0.30f - 1.424f;
        static float Bound(Vector3 p) => MathF.Min(MathF.Min(p.Y - 0.948f, -Rim(p) - 0.010f), MathF.Min(-Armhole(p) - 0.011f, Zip(p)));
        float Cloth(Vector3 p)
        {
            float quilt = 0.0060f * MathF.Sqrt(MathF.Abs(MathF.Cos((p.Y - 0.012f) / 0.052f * MathF.PI)))
                * Ramp(0, 0.012f, Bound(p)) * Ramp(1.345f, 1.33f, p.Y);
            // Thicker below the arm: a sleeve moves the shirt there, which would otherwise penetrate the seams.
            quilt = MathF.Max(quilt, 0.0075f * Ramp(0.085f, 0.115f, p.X) * Ramp(1.16f, 1.20f, p.Y) * Ramp(1.32f, 1.28f, p.Y));
            float straight = RoundCone(p with { Z = p.Z * 1.40f + 0.012f }, new(0, 1.22f, 0), new(0, 0.95f, -0.012f), 0.118f, 0.124f);
            float hips = Ellipsoid(p, new(0, 0.900f, 0.004f), new(0.182f, 0.135f, 0.118f));
            float trunk = Join(Join(Join(Body.Torso(p) - 0.012f, straight, 0.035f), hips, 0.02f),
                Cut(Sleeve(p, 0.012f, 0.050f), 1.300f - p.Y, 0.01f), 0.03f) - quilt;
            float collar = Cut(Join(trunk, Body.Neck(p) - 0.021f, 0.025f), Rim(p), 0.008f);
            return Cut(Cut(collar, Armhole(p), 0.010f), 0.930f - p.Y, 0.010f);
        }
        var vest = Vest(new Piece(Fabric.Cloth, 1700, Top with { High = new(0.26f, 1.48f, 0.24f), Cell = 0.0040f }, Cloth)
            { Trims = [(Fabric.Cloth.Shaded(0.97f), Seams), (Fabric.Trim, Bound)] });
        return vest with { Covers = vest.Covers | BodyArea.Collar };
    }

    public Garment Waistcoat()
    {
        static float Opening(Vector3 p) => MathF.Max(0, p.Y - 1.235f) * 0.52f;
        static float Pocket(Vector3 p) => MathF.Max(MathF.Max(MathF.Abs(p.Y - 1.060f) - 0.006f, MathF.Abs(p.X - 0.070f) - 0.026f), -p.Z);
        float Cloth(Vector3 p)
        {
            float shoulders = Cut(Sleeve(p, 0.014f, 0.050f), 1.300f - p.Y, 0.01f);
            float d = Armholes(Join(Trunk(p, 0.014f, 0.110f), shoulders, 0.03f), p,
                0.945f - MathF.Max(0, 0.05f - p.X) * (p.Z > 0 ? 0.5f : 0));
            return Opened(d, Opening(p), p);
        }
        return Vest(new Piece(Fabric.Cloth, 1100, Top with { High = new(0.26f, 1.46f, 0.24f), Cell = 0.0040f },
            Cloth) { Trims = [(Fabric.Trim, Pocket)] },
            Buttons(Cloth, 1.00f, 1.215f, 5, 0.0060f)) with { Covers = BodyArea.Chest | BodyArea.Waist };
    }

    public Garment Hoodie() => Pullover(Hood, neckline: 0.062f, thick: 0.0135f);

    /// <summary>A knitted jumper with ribs at hem and cuffs.</summary>
    public Garment Jumper() => Pullover(null, neckline: 0.060f, thick: 0.0120f);

    Garment Pullover(Func<Vector3, float>? hood, float neckline, float thick)
    {
        static float Rib(Vector3 p) => MathF.Min(Between(Bone.ForearmR, 0.800f, 0.905f, p), MathF.Max(HemHeight(p) - 0.925f, p.X - 0.24f));
        static float Pocket(Vector3 p) => MathF.Max(MathF.Max(p.X - 0.105f + MathF.Max(0, p.Y - 0.995f) * 0.7f,
            MathF.Abs(p.Y - 1.005f) - 0.055f), -p.Z);
        float Cloth(Vector3 p)
        {
            float loose = thick + 0.0050f * Ramp(-0.005f, 0.035f, Rib(p));
            return Neckline(Join(Hem(Trunk(p, loose, 0.126f), 0.880f, p),
                Above(Sleeve(p, loose - 0.002f, 0.052f), Bone.ForearmR, 0.865f, p), 0.045f), p, neckline);
        }
        var piece = new Piece(Fabric.Cloth, 1350, Top,
            Cloth) { Trims = hood == null ? [(Fabric.Trim, Rib)] : [(Fabric.Trim, Rib), (Fabric.Cloth.Shaded(0.93f), Pocket)] };
        return new(Outer, BodyArea.Torso | BodyArea.Waist | BodyArea.Sleeves,
            hood == null ? [piece] : [piece, new(Fabric.Cloth, 450, Neck, hood)]);
    }

    static float Hood(Vector3 p)
    {
        float d = Chain(p, 0.01f, new(0.004f, 1.345f, 0.0625f, 0.011f), new(0.062f, 1.372f, 0.034f, 0.016f),
            new(0.088f, 1.390f, -0.030f, 0.026f), new(0.050f, 1.372f, -0.105f, 0.032f));
        d = Join(d, Ellipsoid(p, new(0, 1.320f, -0.122f), new(0.102f, 0.092f, 0.046f)), 0.04f);
        return Cut(d, -Ellipsoid(p, new(0, 1.415f, -0.098f), new(0.066f, 0.055f, 0.036f)), 0.012f);
    }

    /// <summary>Tailored, with lapels, short tails and a vent at the back.</summary>
    public Garment ShowJacket()
    {
        float Tails(Vector3 p)
        {
            float tails = RoundCone(p with { Z = p.Z * 1.25f - 0.02f }, new(0, 0.95f, 0), new(0, 0.80f, 0.03f), 0.120f, 0.150f);
            return Join(Below(Body.Leg(p) - 0.018f, Bone.Hips, 0.95f, p), tails, 0.06f);
        }
        return Fitted(1500, Tails, (d, p) => Hem(d, 0.835f, p));
    }

    /// <summary>The same jacket for riding: the tails lie over thighs and saddle, and are open in front.</summary>
    public Garment SpreadJacket()
    {
        const float hem = 0.775f;
        static float Tails(Vector3 p) =>
            Below(RoundCone(Thigh(p), new(0.045f, 0.91f, -0.010f), new(0.062f, 0.66f, 0), 0.104f, 0.144f), Bone.Hips, 0.98f, p);
        var jacket = Fitted(1700, Tails, (d, p) =>
            Hollow(Opened(d, MathF.Max(0, 0.99f - p.Y) * 0.30f, p), Bone.ThighR, hem, p));
        jacket.Pieces[0] = jacket.Pieces[0] with { Weights = Draped, Care = CareFor(Bone.ThighR, hem) };
        return jacket;
    }

    Garment Fitted(int triangles, Func<Vector3, float> tails, Func<float, Vector3, float> hemmed)
    {
        static float Opening(Vector3 p) => MathF.Max(0, p.Y - 1.215f) * 0.40f;
        static float Flap(Vector3 p) => MathF.Max(MathF.Abs(p.Y - 0.985f) - 0.010f, MathF.Abs(p.X - 0.100f) - 0.034f);
        static float Lapel(Vector3 p)
        {
            float wide = 0.016f + 0.020f * Ramp(1.215f, 1.33f, p.Y), notch = 0.0025f - MathF.Abs(p.Y - 1.335f);
            return MathF.Max(MathF.Max(p.X - Opening(p) - wide, notch), MathF.Max(1.225f - p.Y, 0.01f - p.Z));
        }
        float Whole(Vector3 p) => Join(Join(Body.Trunk(p) - 0.015f, tails(p), 0.05f),
            Above(Sleeve(p, 0.011f, 0.048f), Bone.ForearmR, 0.868f, p), 0.03f);
        float Cloth(Vector3 p)
        {
            float d = Opened(Whole(p), Opening(p), p);
            if (p.Z <= 0) d = Cut(d, -MathF.Max(p.X - 0.002f - MathF.Max(0, 0.96f - p.Y) * 0.06f, p.Y - 0.96f), 0.002f);
            return Neckline(hemmed(d, p), p, 0.066f);
        }
        return new(Outer, BodyArea.Chest | BodyArea.Waist | BodyArea.Sleeves,
            new Piece(Fabric.Cloth, triangles, Top, Cloth) { Trims = [(Fabric.Trim, Lapel), (Fabric.Trim, Flap)] },
            Buttons(Cloth, 1.065f, 1.205f, 3, 0.0075f),
            new Piece(Fabric.Trim, 400, Neck, p => CoatCollar(p, Whole(p), 0.020f, 0.096f,
                MathF.Max(p.Y - 1.420f + MathF.Max(0, p.Z + 0.02f) * 0.38f, p.Z > 0 ? Opening(p) - p.X : -1))) { Care = Nape });
    }

    /// <summary>Soft wool, open in front.</summary>
    public Garment Cardigan()
    {
        static float Opening(Vector3 p) => MathF.Max(0, p.Y - 1.16f) * 0.34f;
        static float Band(Vector3 p) => MathF.Min(MathF.Max(p.X - Opening(p) - 0.016f, -p.Z),
            MathF.Min(Between(Bone.ForearmR, 0.80f, 0.900f, p), HemHeight(p) - 0.905f));
        float Cloth(Vector3 p)
        {
            float d = Join(Hem(Trunk(p, 0.013f, 0.122f), 0.870f, p), Above(Sleeve(p, 0.013f, 0.052f), Bone.ForearmR, 0.862f, p), 0.045f);
            d = Opened(d, Opening(p), p);
            return Neckline(d, p, 0.066f);
        }
        return new(Outer, BodyArea.Chest | BodyArea.Waist | BodyArea.Sleeves,
            new Piece(Fabric.Cloth, 1450, Top, Cloth) { Trims = [(Fabric.Trim, Band)] },
            Buttons(Cloth, 0.93f, 1.15f, 4, 0.0070f));
    }

    /// <summary>A waxed coat down to the knees, open in front; below the waist it hangs like a skirt.</summary>
    public Garment LongCoat()
    {
        const float hem = 0.400f;
        static float Skirt(Vector3 p)
        {
            var t = Thigh(p);
            float fold = 0.007f * MathF.Sin(MathF.Atan2(t.X, t.Z) * 7) * Ramp(0.85f, 0.50f, t.Y);
            return RoundCone(t, new(0.040f, 0.93f, -0.012f), new(0.055f, 0.34f, -0.01f), 0.128f, 0.178f) - fold;
        }
        return Coat(1700, Skirt, (d, p) => Above(d, Bone.ThighR, hem, p), Draped);
    }

    /// <summary>
    /// The same coat for riding: it parts below the lap, and each tail lies on the thigh and hangs down beside the saddle.
    /// </summary>
    public Garment SplitCoat()
    {
        const float lap = 0.735f, thick = 0.009f;
        // Level while riding, when the shin points backwards.
        static float AboveHem(Vector3 p) => Shin(p).Y - 0.45f * Shin(p).Z - 0.29f;
        static float Tail(Vector3 p)
        {
            Vector3 t = Thigh(p), s = Shin(p);
            // Beside the shin, the cloth is flat, and reaches farther back than the leg.
            var flat = s with { Z = (s.Z + 0.075f) * 0.52f };
            float over = RoundCone(t, new(0.050f, 0.91f, -0.012f), new(0.068f, 0.478f, 0), 0.110f, 0.092f),
                beside = RoundCone(flat, new(0.066f, 0.62f, 0), new(0.080f, 0.08f, 0), 0.085f, 0.118f);
            float fold = 0.007f * Ramp(0.65f, 0.40f, s.Y) * MathF.Sin(s.Z * 60);
            // Only the outer side is covered, and the top of the thigh.
            float top = (t.X - 0.062f) * 0.77f + t.Z * 0.64f - 0.2f * Ramp(0.56f, 0.42f, t.Y), outer = MathF.Max(s.X - 0.062f, top);
            return Cut(Sheet(Join(over, beside, 0.04f) - fold, thick, MathF.Max(-0.015f - outer, t.Y - lap - 0.08f)), -AboveHem(p), 0.006f);
        }
        return Coat(2000, _ => 1, (d, p) => Join(Hollow(d, Bone.ThighR, lap, p), Tail(p), 0.02f), Hanging,
            static p => AboveHem(p) < 0.03f ? 6 : 1);
    }

    Garment Coat(int triangles, Func<Vector3, float> skirt, Func<float, Vector3, float> hemmed, Func<Vector3, (Bone, float)[]> weights,
        Func<Vector3, float>? care = null)
    {
        static float Opening(Vector3 p) => MathF.Max(0, p.Y - 1.205f) * 0.46f;
        static float Seam(Vector3 p) => MathF.Max(p.X - 0.0045f, -p.Z);
        static float Lapel(Vector3 p) => MathF.Max(MathF.Max(p.X - Opening(p) - 0.018f - 0.030f * Ramp(1.215f, 1.33f, p.Y),
            MathF.Abs(p.Y - 1.290f) - 0.080f), 0.01f - p.Z);
        static float Flap(Vector3 p) => MathF.Max(MathF.Abs(p.Y - 0.975f) - 0.012f, MathF.Abs(p.X - 0.105f) - 0.038f);
        float Whole(Vector3 p) => Join(Join(Dressed(p) - 0.020f, Below(skirt(p), Bone.Hips, 0.98f, p), 0.06f),
            Above(Sleeve(p, 0.014f, 0.053f), Bone.ForearmR, 0.862f, p), 0.03f);
        float Cloth(Vector3 p) => Neckline(Opened(hemmed(Whole(p), p), Opening(p), p), p);
        return new(Outer, BodyArea.Chest | BodyArea.Waist | BodyArea.Sleeves | BodyArea.Hips,
            new Piece(Fabric.Cloth, triangles, new(new(0, 0.24f, -0.36f), new(0.66f, 1.47f, 0.60f), 0.0064f), Cloth)
            { Trims = [(Fabric.Trim, Lapel), (Fabric.Trim, Flap), (Fabric.Trim.Shaded(0.7f), Seam)], Weights = weights, Care = care },
            new Piece(Fabric.Trim, 400, Neck, p => StandingCollar(p, Whole(p))) { Care = Nape });
    }

    float StandingCollar(Vector3 p, float coat)
    {
        float gap = p.Z > 0 ? 0.028f + MathF.Max(0, p.Y - 1.36f) * 0.2f - p.X : -1;
        return CoatCollar(p, coat, 0.026f, 0.100f, MathF.Max(p.Y - 1.430f + MathF.Max(0, p.Z) * 0.5f, gap));
    }

    /// <summary>
    /// Builds a collar on a jacket or coat. It keeps away from the shoulders of the garment, which would otherwise show through at the
    /// nape.
    /// </summary>
    /// <param name="coat">The distance to the garment without its openings.</param>
    /// <param name="reach">The width from the middle of the neck.</param>
    /// <param name="where">Negative below the upper edge and beside the opening in front.</param>
    float CoatCollar(Vector3 p, float coat, float ease, float reach, float where)
    {
        float surface = Join(Body.Trunk(p) - ease + 0.010f * Ramp(1.385f, 1.430f, p.Y),
            coat - 0.006f + 0.014f * Ramp(1.405f, 1.435f, p.Y), 0.006f);
        float around = RoundCone(p, new(0, 1.380f, -0.018f), new(0, 1.48f, -0.022f), reach, reach)
            - 0.020f * Ramp(0, 0.06f, p.Z) - 0.014f * Ramp(0, -0.06f, p.Z);
        float hem = p.Z < 0 ? 1.382f - p.Y : -1;
        return Sheet(surface, 0.0045f, MathF.Max(MathF.Max(around, hem), where));
    }

    /// <summary>Keeps more triangles at the back of a collar, so that its edge is straight.</summary>
    static float Nape(Vector3 p) => p.Z < -0.04f ? 5 : 1;

    /// <summary>A large cloth over both shoulders with corners in front and behind; it also covers the armpits.</summary>
    public Garment Poncho()
    {
        static float Edge(Vector3 p) => (p.Z < 0 ? 0.92f : 0.94f) + MathF.Abs(p.X) * 0.40f - p.Y;
        float Cloth(Vector3 p)
        {
            float arm = Above(Sleeve(p, 0.024f, 0.068f), Bone.UpperArmR, 1.10f, p), high = Ramp(1.20f, 1.30f, p.Y);
            // Wide enough from the chest down to cover skirts.
            float hanging = RoundCone(new(p.X * 1.2f, p.Y, p.Z * 1.12f), new(0, 1.18f, 0), new(0, 0.92f, 0), 0.112f, 0.170f);
            float over = Join(Join(Body.Trunk(p) - float.Lerp(0.022f, 0.0125f, high), hanging, 0.04f), arm, float.Lerp(0.13f, 0.06f, high));
            return Neckline(Sheet(over + 0.0020f * (1 - high) * MathF.Sin(p.X * 90 + p.Y * 60), 0.0055f, Edge(p)), p, 0.060f);
        }
        return new(Outer, BodyArea.Shoulders | BodyArea.Torso,
            new Piece(Fabric.Cloth, 1900, new(new(0, 0.85f, -0.28f), new(0.54f, 1.47f, 0.26f), 0.0048f),
                Cloth) { Trims = [(Fabric.Trim, p => Edge(p) + 0.030f)], Weights = Softly, Care = p => p.X > 0.18f ? 5 : 1 });
    }

    /// <summary>A leather apron from the chest to the knees, with straps over the shoulders.</summary>
    public Garment Apron()
    {
        float Leather(Vector3 p)
        {
            float hang = Join(Dressed(p) - 0.026f,
                Below(RoundCone(Thigh(p), new(0.030f, 0.93f, 0), new(0.050f, 0.45f, 0.005f), 0.130f, 0.145f), Bone.Hips, 1, p), 0.05f);
            float wide = 0.092f + 0.060f * Ramp(1.12f, 1.02f, p.Y) + 0.12f * Ramp(0.98f, 0.76f, p.Y);
            return Above(Sheet(hang, 0.0060f, MathF.Max(MathF.Max(p.X - wide, p.Y - 1.265f), 0.012f - p.Z)), Bone.ThighR, 0.520f, p);
        }
        float Straps(Vector3 p) =>
            Sheet(Body.Trunk(p) - 0.022f, 0.0045f,
                MathF.Max(MathF.Abs(p.X - 0.072f - MathF.Max(0, p.Y - 1.24f) * 0.20f) - 0.012f, 1.235f - p.Y));
        return new(Outer, BodyArea.None, new Piece(Fabric.Leather, 800, new(new(0, 0.40f, -0.02f), new(0.40f, 1.30f, 0.56f), 0.0048f),
            Leather) { Weights = Draped },
            new Piece(Fabric.Strap, 300, new(new(0, 1.20f, -0.20f), new(0.13f, 1.45f, 0.20f), 0.0038f), Straps) { Weights = Sleeveless });
    }

    float Dressed(Vector3 p) => Join(Body.Trunk(p), Below(Body.Leg(p), Bone.Hips, 0.96f, p), 0.05f);

    static float Armholes(float d, Vector3 p, float hem)
    {
        d = Cut(d, Vector3.Dot(p - new Vector3(0.140f, 1.340f, 0), Vector3.Normalize(new(0.97f, 0.22f, 0))), 0.006f);
        return Neckline(Hem(d, hem, p), p, 0.092f);
    }

    static Garment Vest(params Piece[] pieces) =>
        new(Inner, BodyArea.Torso | BodyArea.Waist, [.. pieces.Select(piece => piece with { Weights = Sleeveless })]);
}

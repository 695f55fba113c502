namespace Content.Animals;

/// <summary>Adds thin parts that are too fine for the sculpted surface.</summary>
partial class AnimalSculptor
{
    void AddTube(Tube tube)
    {
        // Of a tube in the middle plane only one half is built, as everything is mirrored later.
        bool isHalf = tube.Rows[0, 0] == 0;
        int rows = tube.Rows.GetLength(0), sides = m_isFar ? 3 : isHalf ? 6 : 5;
        float round = isHalf ? MathF.PI : MathF.Tau;
        var colour = Pack(m_flesh.Colour(tube.Hue), 0.25f);
        Vector3 Row(int i) => m_flesh.At(new(tube.Rows[i, 0], tube.Rows[i, 1], tube.Rows[i, 2]));
        Grid(rows, sides + 1, (i, k) =>
        {
            var along = Vector3.Normalize(Row(Math.Min(i + 1, rows - 1)) - Row(Math.Max(i - 1, 0)));
            var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.X) > 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
            var (sin, cos) = MathF.SinCos(k * round / sides - MathF.PI / 2);
            var normal = side * sin + Vector3.Cross(along, side) * cos;
            float flat = tube.Rows.GetLength(1) > 4 ? tube.Rows[i, 4] : 1;
            return (Row(i) + normal * new Vector3(flat, 1, 1) * (tube.Rows[i, 3] * m_flesh.Unit), normal, colour, tube.Bone);
        });
    }

    /// <summary>Adds shin, foot, three front toes and one hind toe; the thigh is part of the body.</summary>
    void AddBirdLeg(float[,] leg)
    {
        void Add(AnimalBone bone, Vector4 from, Vector4 to) =>
            AddTube(new(bone, new[,] { { from.X, from.Y, from.Z, from.W }, { to.X, to.Y, to.Z, to.W } }, Hue.Horn));
        Vector4 Joint(int i) => new(leg[i, 0], leg[i, 1], leg[i, 2], leg[i, 3]);
        Vector4 ball = Joint(3), toe = Joint(4);
        float length = toe.Z - ball.Z, thin = toe.W;
        Add(AnimalBone.Hind2R, Joint(1), Joint(2));
        Add(AnimalBone.Hind3R, Joint(2), ball);
        foreach (float spread in (ReadOnlySpan<float>)[-0.55f, 0, 0.55f])
            Add(AnimalBone.Hind4R, ball with { W = thin * 1.2f },
                new(ball.X + spread * length, thin, ball.Z + length * (1 - MathF.Abs(spread) * 0.35f), thin * 0.6f));
        Add(AnimalBone.Hind4R, ball with { W = thin }, new(ball.X, thin, ball.Z - length * 0.5f, thin * 0.5f));
    }

    void AddLeaf(Leaf leaf)
    {
        bool isDrawn = leaf.Hug < 0, isWorn = leaf.Hug > 0;
        if (isDrawn && m_isFar) return;
        Vector3 root = m_flesh.At(leaf.Root), along = m_flesh.At(leaf.Tip) - root, side = Vector3.Normalize(leaf.Side);
        var up = Vector3.Normalize(Vector3.Cross(side, along));
        float half = leaf.Width * m_flesh.Unit / 2, fine = m_flesh.Size * 0.01f;
        int rows = m_isFar ? 3 : isWorn ? 9 : isDrawn ? 6 : 8, columns = m_isFar || isDrawn ? 3 : isWorn ? 7 : leaf.Cup != 0 ? 5 : 3;
        bool hasLining = leaf.Hue != leaf.Inner && !m_isFar;
        foreach (var (hue, layer) in ((Hue, int)[])(hasLining ? [(leaf.Hue, 0), (leaf.Inner, 1)] : [(leaf.Hue, 0)]))
            Grid(rows, columns, (i, k) =>
            {
                float t = 1 - MathF.Pow(1 - i / (rows - 1f), 1.5f), u = 2f * k / (columns - 1) - 1;
                float bulge = float.Lerp(isWorn || isDrawn ? 0.05f : 0.22f, 1, MathF.Pow(t, 1 + leaf.Blunt * 2));
                float width = half * MathF.Pow(MathF.Sin(3.1415f * bulge), 0.7f);
                var place = root + along * t + side * u * width + up * (leaf.Cup * width * (u * u - 0.5f) + layer * half * 0.04f);
                var normal = Vector3.Normalize(up - side * u * leaf.Cup * 1.4f);
                if (isDrawn || isWorn)
                {
                    place = OnSkin(place, MathF.Abs(leaf.Hug) * m_flesh.Unit * (1 - 0.6f * u * u), isDrawn, fine);
                    normal = Field.Normal(m_flesh.Distance, place, fine);
                }
                var colour = Vector3.Lerp(m_flesh.Colour(hue), m_flesh.Colour(leaf.TipHue ?? hue), Sdf.Ramp(0.55f, 0.9f, t));
                return (place, normal, Pack(colour), leaf.Bone);
            });
    }

    /// <summary>Moves a point to at least this distance outside the body, or to exactly this distance.</summary>
    Vector3 OnSkin(Vector3 place, float outside, bool isExact, float fine)
    {
        for (int step = 0; step < 4; step++)
        {
            float off = outside - m_flesh.Distance(place);
            if (off > 0 || isExact) place += Field.Normal(m_flesh.Distance, place, fine) * off;
        }
        return place;
    }

    void AddFan(Fan fan)
    {
        int rays = fan.Reach.Length, fine = m_isFar ? 1 : 3, columns = (rays - 1) * fine + 1, rows = m_isFar ? 2 : 7;
        Grid(rows, columns, (i, k) =>
        {
            float t = i / (rows - 1f), at = k / (float)fine, share = at - MathF.Floor(at);
            float reach = float.Lerp(fan.Reach[(int)at], fan.Reach[Math.Min((int)at + 1, rays - 1)], Sdf.Ramp(0, 1, share));
            var (sin, cos) = MathF.SinCos(float.Lerp(fan.From, fan.To, at / (rays - 1)) * (MathF.PI / 180));
            var way = (fan.Upright ? new Vector3(0, sin, cos) : new(sin, 0, cos)) * reach;
            var colour = Vector3.Lerp(m_flesh.Colour(fan.Hue), m_flesh.Colour(fan.Rim), Sdf.Ramp(0.55f, 0.85f, t + k % 2 * 0.06f));
            if (i == rows - 2 && k % 2 == 1) colour = m_flesh.Colour(fan.Dots);
            return (m_flesh.At(fan.Root + way * t), fan.Upright ? Vector3.UnitX : Vector3.UnitY, Pack(colour * (k % 2 == 0 ? 0.93f : 1)),
                fan.Bone);
        });
    }

    /// <summary>
    /// Adds the wing feathers, which point backwards at the body and outwards at the tip. Smaller feathers cover their roots.
    /// </summary>
    void AddWing(Wing wing)
    {
        int count = m_isFar ? wing.Feathers / 2 : wing.Feathers;
        float gap = (wing.Arm + wing.Hand) / count;
        for (int i = 0; i < count; i++)
        {
            float along = (i + 0.5f) / count, slot = Sdf.Ramp(0.62f, 0.8f, along) * wing.Slots;
            float width = gap * (m_isFar ? 2.6f : 2.3f) * float.Lerp(1.2f, 1, along);
            Vector3 way = FeatherAt(wing, along), root = EdgeAt(wing, along) - new Vector3(0, 0.02f * i * gap, 0);
            var side = Vector3.Normalize(new Vector3(-way.Z, 0, way.X));
            Grid(m_isFar ? 2 : 4, 2, (row, k) =>
            {
                float t = row / (m_isFar ? 1f : 3f), half = width / 2 * (1 - slot * t * 0.7f) * (t == 1 ? 0.55f : 1);
                var place = root + way * (t == 1 ? 1 : t * 1.38f) + side * (k * 2 - 1) * half;
                place.Y -= t * t * way.Length() * 0.05f;
                float dark = Sdf.Ramp(wing.Tips - 0.2f, wing.Tips + 0.2f, t + (along - 0.6f) * 0.6f);
                var colour = Vector3.Lerp(m_flesh.Colour(wing.Quill), m_flesh.Colour(wing.Tip), dark);
                float pale = wing.Window * Sdf.Ramp(0.6f, 0.75f, along) * Sdf.Ramp(0.7f, 0.3f, t);
                colour = Vector3.Lerp(colour, m_flesh.Colour(Hue.Pale), pale);
                return (m_flesh.At(place), Vector3.UnitY, Pack(colour * (k == 0 ? 0.9f : 1)), OwnerAt(along));
            });
        }
        int parts = m_isFar ? 3 : 11;
        Grid(parts + 1, 4, (i, k) =>
        {
            float along = i / (float)parts, t = k / 3f, thick = k is 1 or 2 ? 0.066f : 0.006f;
            var place = EdgeAt(wing, MathF.Min(along, 0.98f)) + FeatherAt(wing, along) * (t * 0.52f - 0.07f);
            place.Y += thick * wing.Inner;
            var colour = m_flesh.Colour(Hue.Back) * float.Lerp(1, 0.9f, t);
            return (m_flesh.At(place), Vector3.Normalize(new(0, 1, 0.6f - t)), Pack(colour), OwnerAt(along));
        });
    }

    /// <summary>Returns a point on the front edge of the wing, from the shoulder over elbow and wrist to the tip.</summary>
    static Vector3 EdgeAt(Wing wing, float along)
    {
        Vector3 shoulder = new(wing.X, wing.Y, wing.Z), elbow = shoulder + new Vector3(wing.Arm * 0.45f, 0, -wing.Arm * 0.12f);
        Vector3 wrist = shoulder + new Vector3(wing.Arm, 0, wing.Arm * 0.12f), hand = wrist + new Vector3(wing.Hand, 0, -wing.Hand * 0.25f);
        return along < 0.3f ? Vector3.Lerp(shoulder, elbow, along / 0.3f)
            : along < 0.6f ? Vector3.Lerp(elbow, wrist, along / 0.3f - 1) : Vector3.Lerp(wrist, hand, along / 0.4f - 1.5f);
    }

    static AnimalBone OwnerAt(float along) =>
        along < 0.3f ? AnimalBone.Fore1R : along < 0.6f ? AnimalBone.Fore2R : AnimalBone.Fore3R;

    static Vector3 FeatherAt(Wing wing, float along)
    {
        float length = float.Lerp(wing.Inner, wing.Outer, Sdf.Ramp(0.4f, 0.85f, along)) * (1 - 0.22f * Sdf.Ramp(0.85f, 1, along));
        var (sin, cos) = MathF.SinCos(Sdf.Ramp(0.35f, 1.05f, along) * 1.45f);
        return new Vector3(sin, 0, -cos) * length;
    }
}

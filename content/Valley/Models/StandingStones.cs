namespace Content.Valley;

/// <summary>The seven carved stones, each with two words and a hoofprint.</summary>
static class StandingStones
{
    const float Thick = 0.17f;
    const int MossStone = 2;
    static readonly Vector3 s_green = new(92, 122, 52);

    /// <summary>A stone slab with its own height, angle and moss.</summary>
    public static Model Upright(int detail, int number, float tall, float lean, Vector3 top)
    {
        var model = new Model { Pose = Matrix4x4.CreateRotationZ(lean) };
        bool isMossy = number == MossStone;
        float Slab(Vector3 p)
        {
            float wide = 0.5f - 0.13f * p.Y / tall, shoulder = p.Y - tall + 0.2f + (number % 2 - 0.5f) * p.X * 0.7f;
            var outside = new Vector3(MathF.Abs(p.X) - wide + 0.14f, MathF.Max(shoulder, -0.5f - p.Y), MathF.Abs(p.Z) - Thick + 0.14f);
            float worn = Noise.Smooth(p * 2.2f + new Vector3(number * 7)) * 0.07f
                * Steps.Smooth(0.15f, 0.45f, MathF.Abs(p.X) + MathF.Max(shoulder + 0.3f, 0));
            float moss = isMossy ? MossAt(p, tall) : 0;
            return Vector3.Max(outside, Vector3.Zero).Length() - 0.14f + worn - 0.04f * moss;
        }
        var slab = Reduce.To(Nets.Whole(Slab, new(new(-0.8f, -0.8f, -0.4f), new(0.8f, tall + 0.4f, 0.4f), 0.05f)),
            detail == 0 ? isMossy ? 700 : 220 : 60);
        slab.FindNormals(Slab, 0.03f);
        Vector3 stone = Vector3.Lerp(Paint.Stone * 1.1f, top, 0.3f), above = Vector3.Lerp(top, Paint.Moss, 0.5f);
        if (isMossy) model.Add(slab, Skin.Stone, (place, _) => Vector3.Lerp(stone, s_green, MossAt(place, tall)));
        else model.Add(slab, Skin.Stone, stone, above);
        if (detail > 0) return model;
        // The carving of the stone at the ranch is upside down.
        using var _ = model.At(Matrix4x4.CreateRotationZ(number == 0 ? MathF.PI : 0)
            * Matrix4x4.CreateTranslation(0, tall * 0.6f, Thick + 0.012f));
        var cut = Paint.Stone * 0.5f;
        model.Write("VODOZUV", new(0, 0.28f, 0), 0.095f, cut);
        model.Write("IDI", new(0, 0.1f, 0), 0.12f, cut);
        using (model.At(Matrix4x4.CreateRotationZ(MathF.PI - 0.3f))) model.Horseshoe(new(0.06f, 0.22f, 0), 0.26f, cut);
        return model;
    }

    /// <summary>Returns how thick the moss is at a point of the Moss Stone: it grows on the top, on one edge and around the foot.</summary>
    static float MossAt(Vector3 p, float tall)
    {
        float damp = MathF.Max(Steps.Smooth(0.75f, 0.1f, p.Y), Steps.Smooth(tall - 0.35f, tall, p.Y));
        damp = MathF.Max(damp, Steps.Smooth(-0.2f, -0.45f, p.X));
        return Steps.Smooth(0.4f, 0.75f, damp + Noise.Smooth(p * 4.3f) * 0.6f);
    }

    /// <summary>A doorstep, whose carved side is hidden below.</summary>
    public static Model Doorstep(int detail)
    {
        var model = new Model();
        model.Slab(new(0, -0.2f, 0), new(1.7f, 0.3f, 0.9f), Paint.Stone * 1.1f, worn: 0.08f);
        return model;
    }
}

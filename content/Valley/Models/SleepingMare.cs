using static Content.Sdf;

namespace Content.Valley;

/// <summary>A rock of thirteen metres that looks like a sleeping horse, with grass on its back.</summary>
static class SleepingMare
{
    /// <summary>The size of the rock compared with a real horse.</summary>
    const float Scale = 4.3f;
    const float Underground = -0.25f;

    static readonly Vector3 s_grass = new(112, 128, 74);

    static readonly Lazy<(Shape Near, Shape Far)> s_rock = new(() =>
    {
        var whole = Nets.Whole(Rock, new(new(-0.95f, -0.3f, -1.75f), new(0.95f, 1.5f, 2.2f), 0.035f));
        return (Polished(Reduce.To(whole, 3000)), Polished(Reduce.To(whole, 700)));
    });

    public static Model Build(int detail)
    {
        // It looks along X, so that its length follows the slope.
        var model = new Model { Pose = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(MathF.PI / 2) };
        model.Add(detail == 0 ? s_rock.Value.Near : s_rock.Value.Far, Skin.Rock, static (place, normal) =>
        {
            float grown = Steps.Smooth(0.66f, 0.92f, normal.Y + 0.3f * (Noise.Smooth(place * 5) - 0.5f));
            return Vector3.Lerp(Paint.Rock * (0.92f + 0.16f * Noise.Smooth(place * 3)), s_grass, grown);
        });
        return model;
    }

    static Shape Polished(Shape shape)
    {
        shape.FindNormals(Rock, 0.02f);
        return shape;
    }

    /// <summary>A horse that lies on its chest with folded legs, its muzzle on the ground, worn by wind and rain.</summary>
    static float Rock(Vector3 place)
    {
        // The foot continues straight down, as the ground isn't level.
        var p = place with { Y = MathF.Max(place.Y, 0.05f) };
        float d = Join(Join(Body(p), Head(p), 0.06f), Legs(p with { X = MathF.Abs(p.X) }), 0.09f);
        float layer = MathF.Sin((p.Y + 0.12f * p.Z + 0.1f * Noise.Smooth(p * 2)) * 30);
        return MathF.Max(d + 0.005f * layer + 0.03f * (Noise.Cloud(p * 3, 3) - 0.5f), Underground - place.Y);
    }

    static float Body(Vector3 p)
    {
        float d = Join(Ellipsoid(p, new(0, 0.4f, -0.05f), new(0.46f, 0.44f, 0.8f)),
            Ellipsoid(p, new(0, 0.44f, 0.55f), new(0.4f, 0.47f, 0.42f)), 0.2f);
        d = Join(d, Ellipsoid(p, new(0, 0.45f, -0.62f), new(0.46f, 0.5f, 0.5f)), 0.12f);
        float tail = Chain(p, 0.08f, new(0, 0.74f, -0.98f, 0.1f), new(-0.05f, 0.42f, -1.1f, 0.13f), new(-0.16f, 0.04f, -1.16f, 0.16f));
        float neck = Chain(p, 0.15f, new(0, 0.6f, 0.65f, 0.34f), new(0.03f, 0.86f, 1, 0.27f), new(0.08f, 0.9f, 1.3f, 0.2f));
        float mane = Chain(p, 0.05f, new(0.08f, 1.12f, 1.36f, 0.06f), new(0.02f, 1.16f, 1.08f, 0.09f), new(-0.02f, 1, 0.72f, 0.09f),
            new(-0.02f, 0.9f, 0.5f, 0.07f));
        return Join(Join(Join(d, tail, 0.06f), neck, 0.18f), mane, 0.05f);
    }

    static float Head(Vector3 p)
    {
        float d = Chain(p, 0.08f, new(0.09f, 0.9f, 1.36f, 0.19f), new(0.13f, 0.5f, 1.66f, 0.13f), new(0.15f, 0.2f, 1.84f, 0.115f),
            new(0.15f, 0.1f, 1.84f, 0.13f));
        d = Join(d, Ellipsoid(p, new(0.1f, 0.68f, 1.36f), new(0.15f, 0.26f, 0.22f)), 0.05f);
        d = Join(d, RoundCone(p, new(0, 1.06f, 1.32f), new(-0.05f, 1.34f, 1.4f), 0.08f, 0.02f), 0.04f);
        return Join(d, RoundCone(p, new(0.19f, 1.06f, 1.32f), new(0.25f, 1.33f, 1.4f), 0.08f, 0.02f), 0.04f);
    }

    static float Legs(Vector3 p) => MathF.Min(
        Chain(p, 0.06f, new(0.26f, 0.36f, 0.6f, 0.2f), new(0.36f, 0.14f, 1.08f, 0.12f), new(0.36f, 0.05f, 0.62f, 0.09f)),
        Chain(p, 0.06f, new(0.3f, 0.42f, -0.6f, 0.32f), new(0.42f, 0.3f, -0.22f, 0.2f), new(0.52f, 0.08f, -0.74f, 0.11f),
            new(0.54f, 0.06f, -0.1f, 0.09f)));
}

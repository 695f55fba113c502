using HorseMotion;
using ShapeWeight = DeformationCageModifier.ShapeWeight;

/// <summary>The joint positions for one build, mixed from baked builds and shared by all horses with it.</summary>
sealed class HorseProportions
{
    /// <summary>Metres from the ground to the withers.</summary>
    const float RidingHeight = 1.50f, PonyHeight = 1.12f;
    /// <summary>Name of the shape that enlarges the whole horse evenly.</summary>
    public const string Growth = "Growth";
    /// <summary>The shares of the builds are rounded to this many steps.</summary>
    const int Steps = 20;

    static readonly Dictionary<(float Pony, float Draught, float Foal, float Growth), HorseProportions> s_all = [];

    /// <summary>In the order of Skeleton, relative to the ground below the horse.</summary>
    public Vector3[] Joints { get; }
    /// <summary>Points on the body that HorseReins needs.</summary>
    public Vector3[] ReinMarks { get; }
    /// <summary>Positions of points on the surface of the body.</summary>
    public Vector3[] Skin => field ??= Mixed("Touch");
    /// <summary>The measurements that the gaits need.</summary>
    public Frame Frame { get; }
    public Matrix4x4[] BindPoses { get; }
    /// <summary>Shape weights for everything that the horse wears; empty for a riding horse.</summary>
    public ShapeWeight[] Shape { get; }

    HorseProportions(ShapeWeight[] shape)
    {
        Shape = shape;
        Joints = Mixed("Joints");
        ReinMarks = Mixed("ReinMarks");
        Frame = new(Joints, Mixed("Toes"));
        BindPoses = [.. Joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
    }

    /// <summary>
    /// The first three arguments are the shares of each build; the rest is riding horse. A growth of 0.1 makes the horse 10 % larger.
    /// </summary>
    public static HorseProportions Of(float pony = 0, float draught = 0, float foal = 0, float growth = 0)
    {
        var key = (Rounded(pony), Rounded(draught), Rounded(foal), growth);
        if (s_all.TryGetValue(key, out var known)) return known;
        ShapeWeight[] all = [new("Pony", key.Item1), new("Draught", key.Item2), new("Foal", key.Item3), new(Growth, growth)];
        return s_all[key] = new([.. all.Where(shape => shape.Weight > 0)]);
    }

    /// <summary>Smaller horses look more like ponies, taller ones like large riding horses.</summary>
    public static HorseProportions OfHeight(float hands)
    {
        if (hands <= 0) return Of();
        float height = new Hands(hands).Centimetres / 100f;
        return height < RidingHeight ? Of(pony: (RidingHeight - height) / (RidingHeight - PonyHeight))
            : Of(growth: height / RidingHeight - 1);
    }

    static float Rounded(float share) => MathF.Round(Math.Clamp(share, 0, 1) * Steps) / Steps;

    [AtStart]
    static void Reset() => s_all.Clear();

    /// <summary>Interpolates baked points from the riding horse towards the other builds.</summary>
    Vector3[] Mixed(string what)
    {
        var riding = Bundle.Get<Vector3[]>($"Horse/Riding/{what}");
        Vector3[] places = [.. riding];
        foreach (var (name, share) in Shape)
        {
            var other = name == Growth ? null : Bundle.Get<Vector3[]>($"Horse/{name}/{what}");
            for (int i = 0; i < places.Length; i++) places[i] += (other == null ? riding[i] : other[i] - riding[i]) * share;
        }
        return places;
    }
}

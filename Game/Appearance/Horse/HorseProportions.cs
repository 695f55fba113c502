using HorseMotion;
using ShapeWeight = DeformationCageModifier.ShapeWeight;

/// <summary>Where the joints of one build are, mixed from those that were baked; all horses of that build share them.</summary>
sealed class HorseProportions
{
    /// <summary>In hands: no pony is taller than the first, and the second is all pony.</summary>
    const float TallestPony = 14.2f, SmallPony = 12.2f;
    /// <summary>So many steps from one build to the next are enough.</summary>
    const int Steps = 20;

    static readonly Dictionary<(float Pony, float Draught, float Foal), HorseProportions> s_all = [];

    /// <summary>In the order of the skeleton's bones, seen from the ground below the horse.</summary>
    public Vector3[] Joints { get; }
    /// <summary>What reins need to know of this build.</summary>
    public Vector3[] ReinMarks { get; }
    /// <summary>Where the points of the body are.</summary>
    public Vector3[] Skin => field ??= Mixed("Touch");
    /// <summary>What gaits need to know of this build.</summary>
    public Frame Frame { get; }
    public Matrix4x4[] BindPoses { get; }
    /// <summary>The shape of all that it wears; none for a riding horse.</summary>
    public ShapeWeight[] Shape { get; }

    HorseProportions(ShapeWeight[] shape)
    {
        Shape = shape;
        Joints = Mixed("Joints");
        ReinMarks = Mixed("ReinMarks");
        Frame = new(Joints, Mixed("Toes"));
        BindPoses = [.. Joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
    }

    /// <summary>Shares of each build, the rest is riding horse.</summary>
    public static HorseProportions Of(float pony = 0, float draught = 0, float foal = 0)
    {
        var key = (Rounded(pony), Rounded(draught), Rounded(foal));
        if (s_all.TryGetValue(key, out var known)) return known;
        ShapeWeight[] all = [new("Pony", key.Item1), new("Draught", key.Item2), new("Foal", key.Item3)];
        return s_all[key] = new([.. all.Where(shape => shape.Weight > 0)]);
    }

    public static HorseProportions OfHeight(float hands) =>
        Of(pony: hands <= 0 ? 0 : (TallestPony - hands) / (TallestPony - SmallPony));

    static float Rounded(float share) => MathF.Round(Math.Clamp(share, 0, 1) * Steps) / Steps;

    [AtStart]
    static void Reset() => s_all.Clear();

    /// <summary>Moves each place from the riding horse's towards those of the other builds.</summary>
    Vector3[] Mixed(string what)
    {
        var riding = Bundle.Get<Vector3[]>($"Horse/Riding/{what}");
        Vector3[] places = [.. riding];
        foreach (var (name, share) in Shape)
        {
            var other = Bundle.Get<Vector3[]>($"Horse/{name}/{what}");
            for (int i = 0; i < places.Length; i++) places[i] += (other[i] - riding[i]) * share;
        }
        return places;
    }
}

namespace Content.Valley;

/// <summary>
/// A kind of thing in the valley: its model for each level of detail, how far each is visible, and its effect on the surroundings.
/// </summary>
sealed class Thing(string name, Func<int, Model> build, params float[] reaches)
{
    public string Name => name;
    /// <summary>
    /// The distance in metres up to which each level of detail is shown. Beyond the last mesh, trees are shown as flat pictures.
    /// </summary>
    public float[] Reaches => reaches;
    public int Levels { get; init; } = reaches.Length;
    /// <summary>Only trees are visible beyond the distance of their last mesh.</summary>
    public bool IsTree => Levels < reaches.Length;
    public ThingSkin Skin { get; init; }
    public bool Shadows { get; init; } = true;
    /// <summary>The shadow on the ambient light of the ground: radius, strength and height.</summary>
    public (float Reach, float Dark, float High) Shade { get; init; }
    public SolidShape[] Solids { get; init; } = [];
    public bool IsJump => Array.Exists(Solids, static solid => solid.Kind == SolidKind.Jump);
    /// <summary>Half the length in metres with which it rests on the ground along X. Such a thing is tilted to match the slope.</summary>
    public float Span { get; init; }
    /// <summary>The radius in metres of a low plant, which is tilted to match the slope and nowhere stands above the ground.</summary>
    public float Spread { get; init; }
    public Func<Model>? Hull { get; init; }
    /// <summary>Smoke rises from its highest point.</summary>
    public bool HasChimney { get; init; }

    public Model Build(int level) => build(level);

    public static SolidShape Post(float radius, float high, string surface = "Wood") =>
        new(SolidKind.Post, new(0, high / 2, 0), new(radius, high, 0), surface);
    public static SolidShape Post(float x, float z, float radius, float high, string surface = "Wood") =>
        new(SolidKind.Post, new(x, high / 2, z), new(radius, high, 0), surface);
    /// <summary>A gate wing as a row of posts, because boxes can't be turned: from its hinge, with its heading in degrees.</summary>
    public static SolidShape[] Wing(float x, float z, float heading, float length)
    {
        var along = Vector3.Transform(Vector3.UnitX, Angles.Yaw(heading));
        int count = (int)(length / 0.5f);
        return [.. Enumerable.Range(1, count).Select(i => new Vector3(x, 0, z) + along * (length * i / count - 0.1f))
            .Select(static at => Post(at.X, at.Z, 0.1f, 1.35f))];
    }
    public static SolidShape Box(float wide, float high, float deep, string surface = "Wood") =>
        new(SolidKind.Box, new(0, high / 2, 0), new(wide, high, deep), surface);
    /// <summary>The shafts in front of a cart.</summary>
    public static SolidShape Shafts => new(SolidKind.Box, new(0, 0.5f, 2.4f), new(1.3f, 1, 1.5f), "Wood");
    public static SolidShape Jump(float wide, float high, float deep, string surface = "Wood") =>
        new(SolidKind.Jump, new(0, high / 2 - 0.2f, 0), new(wide, high + 0.4f, deep), surface);
}

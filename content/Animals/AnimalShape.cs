namespace Content.Animals;

/// <summary>The colours that a coat is made of. Another coat is one more row of these.</summary>
enum Hue { Back, Belly, Mark, Pale, Dark, Horn, Iris }

/// <summary>A lump of flesh; it is there on both sides if it lies off the middle.</summary>
readonly record struct Lump(AnimalBone Bone, float X, float Y, float Z, float Width, float Height, float Length);

/// <summary>A soft patch of colour: everything within the ellipsoid. Edge is the share of it over which the colour fades.</summary>
readonly record struct Daub(Hue Hue, float X, float Y, float Z, float Width, float Height, float Length, float Edge = 0.3f);

/// <summary>A thin bent blade: ear, feather or fin.</summary>
/// <param name="Cup">Bends its sides forward.</param>
/// <param name="Inner">The colour of the hollow side.</param>
/// <param name="Hug">Keeps it at least so far outside the flesh; a negative one draws it on the skin, as the line of a mouth.</param>
readonly record struct Leaf(AnimalBone Bone, Vector3 Root, Vector3 Tip, Vector3 Side, float Width, float Cup, Hue Hue, Hue Inner,
    float Blunt = 0.5f, float Hug = 0, Hue? TipHue = null);

/// <summary>A membrane spread from one root: a fin, or the wing of a butterfly.</summary>
/// <param name="Reach">Its outline, from the first direction to the last (degrees from forward).</param>
readonly record struct Fan(AnimalBone Bone, Vector3 Root, bool Upright, float From, float To, float[] Reach, Hue Hue, Hue Rim, Hue Dots);

/// <summary>A thin round part: leg of a bird, beak, antler. Rows of x, y, z, radius, width against height.</summary>
readonly record struct Tube(AnimalBone Bone, float[,] Rows, Hue Hue);

/// <summary>A wing as outstretched, seen from above: lengths of arm and hand, of the innermost and outermost feathers.</summary>
/// <param name="Slots">Parts the outer feathers like fingers.</param>
/// <param name="Tips">Where their dark ends begin.</param>
/// <param name="Window">Pales the roots of the hand's feathers.</param>
sealed record Wing(float X, float Y, float Z, float Arm, float Hand, float Inner, float Outer, int Feathers, float Slots, float Tips,
    Hue Quill = Hue.Mark, Hue Tip = Hue.Dark, float Window = 0);

/// <summary>One kind of animal in numbers. Centimetres; x to the right, y up, z forward; rows run from the trunk outwards.</summary>
sealed record AnimalShape
{
    /// <summary>z, y, radius, width against height. Trunk from rump to breast, then neck, head and tail joined on.</summary>
    public float[,] Trunk { get; init; } = { };
    public float[,] Neck { get; init; } = { };
    public float[,] Head { get; init; } = { };
    public float[,] Tail { get; init; } = { };
    /// <summary>x, y, z, radius: shoulder, elbow, wrist, ball of the foot, toe; or hip, knee, hock, ball, toe.</summary>
    public float[,] Fore { get; init; } = { };
    public float[,] Hind { get; init; } = { };
    public Lump[] Lumps { get; init; } = [];
    public Daub[] Daubs { get; init; } = [];
    public Leaf[] Leaves { get; init; } = [];
    public Fan[] Fans { get; init; } = [];
    public Tube[] Tubes { get; init; } = [];
    public Wing? Wing { get; init; }
    public (float X, float Y, float Z, float Radius) Eye { get; init; }
    /// <summary>One colour for each hue.</summary>
    public uint[] Coat { get; init; } = [];
    public float Scale { get; init; } = 1;
    /// <summary>How far the beak reaches beyond the head.</summary>
    public float Beak { get; init; }
    /// <summary>Where colour turns from belly to back: -1 at the keel, 1 on the spine.</summary>
    public float Waterline { get; init; } = -0.35f;
    /// <summary>Triangles of the near mesh, at most.</summary>
    public int Triangles { get; init; } = 2480;
    /// <summary>Shins and toes of a bird.</summary>
    public bool ThinLegs { get; init; }
}

/// <summary>A kind of thing that stands in the valley, as the baker describes it.</summary>
/// <param name="Reaches">How far each level of detail is shown, in metres.</param>
/// <param name="Levels">How many meshes there are; a tree shown farther than its last mesh becomes a painted card.</param>
record ThingKind(string Name, float[] Reaches, int Levels, ThingSkin Skin, bool HasSolid, bool HasLeaves, bool Shadows, SolidShape[] Solids)
{
    /// <summary>The first mesh of a detail level; trees have fewer meshes than reaches.</summary>
    public bool HasFarCard => Levels < Reaches.Length;
    public string MeshName(int level) => $"Valley/{Name}/{level}";
    /// <summary>For things that are solid in a shape of their own, such as a bridge.</summary>
    public string HullName => $"Valley/{Name}/Hull";
}

/// <summary>Which pattern the solid parts of a thing wear.</summary>
enum ThingSkin { Common, Birch }

/// <summary>What of a thing is solid.</summary>
enum SolidKind { Post, Box, Jump, Hull }

/// <summary>A solid part of a thing; a post is as wide as its size's x.</summary>
readonly record struct SolidShape(SolidKind Kind, Vector3 Centre, Vector3 Size, string Surface);

/// <summary>Where one thing stands: turned by its heading in degrees, and rising by so much per metre along its own x.</summary>
readonly record struct ThingSpot(int Kind, Vector3 Place, float Heading, float Scale, float Rise)
{
    public Matrix4x4 Matrix
    {
        get
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Heading));
            return new(cos * Scale, Rise * Scale, -sin * Scale, 0, 0, Scale, 0, 0, sin * Scale, 0, cos * Scale, 0, Place.X, Place.Y, Place.Z, 1);
        }
    }
}

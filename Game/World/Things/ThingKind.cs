/// <summary>A kind of object in the valley, as the content baker describes it.</summary>
/// <param name="Reaches">The distance in metres up to which each level of detail is shown.</param>
/// <param name="Levels">The number of meshes. Beyond the last mesh, trees are shown as flat pictures.</param>
record ThingKind(string Name, float[] Reaches, int Levels, ThingSkin Skin, bool HasSolid, bool HasLeaves, bool Shadows, bool HasChimney,
    SolidShape[] Solids)
{
    /// <summary>True if there are more distances than meshes.</summary>
    public bool HasFarCard => Levels < Reaches.Length;
    public string MeshName(int level) => $"Valley/{Name}/{level}";
    /// <summary>The mesh for a collider of a special shape, such as that of a bridge.</summary>
    public string HullName => $"Valley/{Name}/Hull";
}

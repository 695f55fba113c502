/// <summary>A kind of thing that stands in the valley, as the baker describes it.</summary>
/// <param name="Reaches">How far each level of detail is shown, in metres.</param>
/// <param name="Levels">How many meshes there are; a tree shown farther than its last mesh becomes a painted card.</param>
record ThingKind(string Name, float[] Reaches, int Levels, ThingSkin Skin, bool HasSolid, bool HasLeaves, bool Shadows, bool HasChimney,
    SolidShape[] Solids)
{
    /// <summary>Trees are shown farther than their last mesh.</summary>
    public bool HasFarCard => Levels < Reaches.Length;
    public string MeshName(int level) => $"Valley/{Name}/{level}";
    /// <summary>For things that are solid in a shape of their own, such as a bridge.</summary>
    public string HullName => $"Valley/{Name}/Hull";
}

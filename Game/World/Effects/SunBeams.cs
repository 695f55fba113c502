/// <summary>Shafts of sunlight at places that the player should notice.</summary>
static class SunBeams
{
    /// <param name="East">Metres from the named place to where the light falls.</param>
    readonly record struct Beam(string Place, float East, float North, float HalfWidth, float Length);

    /// <summary>A shaft has several pieces, because it would show a crease where its upper end is near the camera.</summary>
    const int Pieces = 12, Corners = (Pieces + 1) * 2;

    static readonly Beam[] s_all =
    [
        new("moss_stone", 0, 0.2f, 0.9f, 13), new("moss_stone", 1.3f, 1, 0.45f, 11),
        new("door_oak", 0.2f, 1.2f, 0.7f, 14),
        new("grumbling_gap", -4.6f, -3.4f, 1.5f, 20), new("grumbling_gap", -2.6f, -1.2f, 0.8f, 18),
        new("grumbling_gap", -7, -5.6f, 0.7f, 16),
    ];

    /// <summary>The corners of the two triangles of a piece.</summary>
    static readonly int[] s_piece = [0, 1, 3, 0, 3, 2];

    public static SceneObject Build() => new("Sunbeams")
    {
        new MeshRenderer { Mesh = Mesh(), Materials = { new("Valley/SunBeam") }, CastsShadow = false },
    };

    /// <summary>Builds all shafts as one mesh; the shader turns each towards the camera.</summary>
    static Mesh Mesh()
    {
        var mesh = new Mesh();
        mesh.Resize(s_all.Length * Corners, s_all.Length * Pieces * 6, VertexParts.Positions | VertexParts.Uv0 | VertexParts.Indices);
        var bounds = Bounds.Empty;
        for (int i = 0; i < s_all.Length; i++)
        {
            var beam = s_all[i];
            var foot = ValleyMap.Current.Place(beam.Place).Position + new Vector3(beam.East, -0.1f, beam.North);
            for (int corner = 0; corner < Corners; corner++)
            {
                mesh.Positions[i * Corners + corner] = foot;
                mesh.Uv(0)[i * Corners + corner] = new(corner % 2 * 2 - 1, corner / 2 / (float)Pieces, beam.HalfWidth, beam.Length);
            }
            for (int k = 0; k < Pieces * 6; k++)
                mesh.Indices[i * Pieces * 6 + k] = (uint)(i * Corners + k / 6 * 2 + s_piece[k % 6]);
            bounds = bounds.With(foot).With(foot + Daylight.TowardsSun * beam.Length);
        }
        mesh.Bounds = bounds;
        return mesh;
    }
}

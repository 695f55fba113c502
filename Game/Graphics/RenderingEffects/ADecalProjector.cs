/// <summary>Projects its material onto the ground around the object, even if the ground is uneven.</summary>
abstract class ADecalProjector : Component
{
    readonly PropertySet m_materialPropertyBlock = new();
    bool m_dirty;

    public required MeshRenderer Renderer { get; init; }
    /// <summary>Metres added beyond the outer radius.</summary>
    public float MeshPadding { get; init; } = 0.1f;

    /// <summary>A cube of 1 m, within which the decal is drawn.</summary>
    public static Mesh Room => field ??= BuildRoom();

    /// <summary>Updates immediately; normally this happens once per frame when something has changed.</summary>
    public void UpdateRadiusProperties()
    {
        float outer = Write(m_materialPropertyBlock);
        Renderer.Override(m_materialPropertyBlock);
        Transform.LocalScale = new((outer + MeshPadding) * 2);
    }

    protected void Set<T>(ref T field, T value) => (field, m_dirty) = (value, true);

    /// <summary>Writes the material properties and returns the outer radius.</summary>
    protected abstract float Write(PropertySet values);

    protected override void OnStart() => UpdateRadiusProperties();

    protected override void OnLateUpdate()
    {
        if (!m_dirty) return;
        m_dirty = false;
        UpdateRadiusProperties();
    }

    static Mesh BuildRoom()
    {
        var mesh = new Mesh();
        mesh.Resize(8, 36, VertexParts.Positions | VertexParts.Normals | VertexParts.Indices);
        for (int i = 0; i < 8; i++)
        {
            mesh.Positions[i] = new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f);
            mesh.Normals[i] = Vector3.UnitY;
        }
        ((ReadOnlySpan<uint>)[0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7])
            .CopyTo(mesh.Indices);
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }
}

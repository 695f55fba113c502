/// <summary>Stands beside a template's renderer, and has its mesh for every level of detail, from near to far.</summary>
/// <param name="find">Each is asked for when it is needed first.</param>
sealed class DetailMeshes(int count, Func<int, Mesh> find) : Component
{
    readonly Mesh?[] m_meshes = new Mesh?[count];

    public static Mesh? Of(SkinnedRenderer renderer, int detail) => renderer.Owner.Get<DetailMeshes>() is { } levels
        ? levels[detail] : renderer.Mesh;

    /// <summary>Beyond the last one it stays the same.</summary>
    public Mesh this[int detail]
    {
        get
        {
            detail = Math.Min(detail, m_meshes.Length - 1);
            return m_meshes[detail] ??= find(detail);
        }
    }
}

/// <summary>
/// Holds the meshes of a template for all levels of detail, from near to far. Belongs to the same object as the template's renderer.
/// </summary>
/// <param name="name">
/// Returns the name of a mesh in its bundle. The meshes are looked up each time, because templates are never freed but need only a few of
/// their meshes at once.
/// </param>
sealed class DetailMeshes(int count, Func<int, string> name) : Component
{
    public static Mesh? Of(SkinnedRenderer renderer, int detail) => renderer.Owner.Get<DetailMeshes>() is { } levels
        ? levels[detail] : renderer.Mesh;

    /// <summary>Indices beyond the last level return the last mesh.</summary>
    public Mesh this[int detail] => Bundle.Get<Mesh>(NameOf(detail));

    /// <summary>Loads the mesh in the background.</summary>
    public Task Prepare(int detail) => Bundle.Prepare<Mesh>(NameOf(detail));

    string NameOf(int detail) => name(Math.Min(detail, count - 1));
}

/// <summary>Stands beside a template's renderer, and has its mesh for every level of detail, from near to far.</summary>
/// <param name="name">In its bundle. Asked each time: templates stay for good, but few of their meshes are needed at once.</param>
sealed class DetailMeshes(int count, Func<int, string> name) : Component
{
    public static Mesh? Of(SkinnedRenderer renderer, int detail) => renderer.Owner.Get<DetailMeshes>() is { } levels
        ? levels[detail] : renderer.Mesh;

    /// <summary>Beyond the last one it stays the same.</summary>
    public Mesh this[int detail] => Bundle.Get<Mesh>(NameOf(detail));

    /// <summary>Reads it beside the game.</summary>
    public Task Prepare(int detail) => Bundle.Prepare<Mesh>(NameOf(detail));

    string NameOf(int detail) => name(Math.Min(detail, count - 1));
}

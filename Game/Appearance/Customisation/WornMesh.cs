/// <summary>
/// Whoever wears the same, in the same build and mood, is drawn with the same mesh: the next screen often shows the same horse and rider.
/// </summary>
sealed class WornMesh
{
    /// <summary>Vertices that are kept after the last wearer has left them.</summary>
    const int MostUnworn = 160_000;

    static readonly Dictionary<Look, WornMesh> s_all = [];
    /// <summary>Whoever was left first stands first.</summary>
    static readonly List<WornMesh> s_unworn = [];
    static readonly Dictionary<Look, Task> s_writing = [];

    readonly Look m_look;
    int m_wearers;

    WornMesh(Look look, Mesh mesh) => (m_look, Mesh) = (look, mesh);

    public Mesh Mesh { get; }
    /// <summary>The way to each bone from the body's root; null for the root itself.</summary>
    public string?[] Bones { get; set; } = [];
    /// <summary>For each part of the mesh its number among all materials that are worn; -1 for none.</summary>
    public int[] Materials { get; set; } = [];

    /// <summary>The mesh of whoever looks so already, or one that is written now; whoever asked gives it back.</summary>
    /// <param name="writer">Gathers what is needed, and answers how to write a mesh with it on any thread.</param>
    public static WornMesh Wear(Look look, Func<Action<WornMesh>> writer)
    {
        if (s_all.TryGetValue(look, out var worn))
        {
            if (worn.m_wearers++ == 0) s_unworn.Remove(worn);
            return worn;
        }
        worn = New(look);
        writer()(worn);
        s_all[look] = worn;
        return worn;
    }

    /// <summary>Writes it beside the frames, so that Wear has it at once.</summary>
    public static async Task Prepare(Look look, Func<Action<WornMesh>> writer)
    {
        if (s_all.TryGetValue(look, out var known))
        {
            // What will be worn soon is not what gives way to the others.
            if (s_unworn.Remove(known)) s_unworn.Add(known);
            return;
        }
        // Horses of the same build come to the yard together.
        if (s_writing.TryGetValue(look, out var writing))
        {
            await writing;
            return;
        }
        var (worn, write) = (New(look), writer());
        try { await (s_writing[look] = Jobs.Beside(() => write(worn))); }
        finally { s_writing.Remove(look); }
        // Somebody may have needed it at once.
        s_all.TryAdd(look, worn);
        worn.GiveBack();
    }

    static WornMesh New(Look look)
    {
        int unworn = 0;
        foreach (var one in s_unworn) unworn += one.Mesh.Positions.Length;
        var mesh = new Mesh();
        for (; unworn > MostUnworn; s_unworn.RemoveAt(0))
        {
            // Its room serves again.
            mesh = s_unworn[0].Mesh;
            unworn -= mesh.Positions.Length;
            s_all.Remove(s_unworn[0].m_look);
        }
        return new(look, mesh) { m_wearers = 1 };
    }

    public void GiveBack()
    {
        if (--m_wearers > 0 || s_all.GetValueOrDefault(m_look) != this) return;
        s_unworn.Add(this);
        Mesh.LeaveCard();
    }

    [AtStart]
    static void Reset()
    {
        s_all.Clear();
        s_unworn.Clear();
        s_writing.Clear();
    }

    /// <summary>All that a mesh depends on, in a certain order.</summary>
    public sealed class Look(object?[] parts) : IEquatable<Look>
    {
        readonly int m_hash = HashOf(parts);

        object?[] Parts => parts;

        public bool Equals(Look? other) => other != null && other.m_hash == m_hash && parts.AsSpan().SequenceEqual(other.Parts);
        public override bool Equals(object? other) => Equals(other as Look);
        public override int GetHashCode() => m_hash;

        static int HashOf(object?[] parts)
        {
            var hash = new HashCode();
            foreach (object? part in parts) hash.Add(part);
            return hash.ToHashCode();
        }
    }
}

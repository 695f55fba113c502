namespace Engine;

static partial class Seams
{
    /// <summary>
    /// Teaches bundles a kind of asset. Reading may run on any thread, so it makes no graphics calls;
    /// the data is only lent to it.
    /// </summary>
    public static void Kind<T>(string kind, Action<BinaryWriter, T> write, Func<ReadOnlyMemory<byte>, Bundle, T> read) where T : class =>
        AssetKinds.Add(kind, typeof(T), (writer, asset) => write(writer, (T)asset), (data, bundle) => read(data, bundle));
}

/// <summary>How each kind of asset is written into bundles and read again.</summary>
static class AssetKinds
{
    static readonly Dictionary<string, AssetKind> s_byName = [];
    static readonly Dictionary<Type, AssetKind> s_byType = [];

    public static IEnumerable<AssetKind> All => s_byName.Values;

    public static void Add(string name, Type type, Action<BinaryWriter, object> write, Func<ReadOnlyMemory<byte>, Bundle, object> read) =>
        s_byName[name] = s_byType[type] = new(name, type, write, read);

    public static AssetKind? Named(string name) => s_byName.GetValueOrDefault(name);

    /// <summary>The kind of the type itself, or of the nearest one it builds on.</summary>
    public static AssetKind? Of(Type? type)
    {
        for (; type != null; type = type.BaseType)
            if (s_byType.TryGetValue(type, out var kind)) return kind;
        return null;
    }
}

/// <summary>One kind of asset.</summary>
sealed record AssetKind(string Name, Type Type, Action<BinaryWriter, object> Write, Func<ReadOnlyMemory<byte>, Bundle, object> Read);

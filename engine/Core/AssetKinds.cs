namespace Engine;

static partial class Seams
{
    /// <summary>
    /// Teaches bundles a kind of asset. Reading may run on any thread, so it makes no graphics calls;
    /// the data is only lent to it.
    /// </summary>
    public static void Kind<T>(string kind, Action<BinaryWriter, T> write, Func<ReadOnlyMemory<byte>, Bundle, T> read) where T : class =>
        AssetKinds.Add(new(kind, typeof(T), write.Method, (writer, asset) => write(writer, (T)asset), (data, bundle) => read(data, bundle),
            null));

    /// <summary>The same for what is read from its file only when it is needed.</summary>
    public static void Kind<T>(string kind, Action<BinaryWriter, T> write, Func<AssetFile, T> open) where T : class =>
        AssetKinds.Add(new(kind, typeof(T), write.Method, (writer, asset) => write(writer, (T)asset), null, open));
}

/// <summary>How each kind of asset is written into bundles and read again.</summary>
static class AssetKinds
{
    static readonly Dictionary<string, AssetKind> s_byName = [];
    static readonly Dictionary<Type, AssetKind> s_byType = [];

    public static IEnumerable<AssetKind> All => s_byName.Values;

    public static void Add(AssetKind kind) => s_byName[kind.Name] = s_byType[kind.Type] = kind;

    public static AssetKind? Named(string name) => s_byName.GetValueOrDefault(name);

    /// <summary>The kind of the type itself, or of the nearest one it builds on.</summary>
    public static AssetKind? Of(Type? type)
    {
        for (; type != null; type = type.BaseType)
            if (s_byType.TryGetValue(type, out var kind)) return kind;
        return null;
    }
}

/// <summary>
/// One kind of asset, either read as a whole or opened. Code is what writes it: when that changes, everything is baked anew.
/// </summary>
sealed record AssetKind(string Name, Type Type, System.Reflection.MethodInfo Code,
    Action<BinaryWriter, object> Write, Func<ReadOnlyMemory<byte>, Bundle, object>? Read, Func<AssetFile, object>? Open);

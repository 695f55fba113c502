namespace Engine;

/// <summary>Helpers that write and read lists, curves and similar values in bundles.</summary>
static class BundleStorage
{
    public static void Write<T>(this BinaryWriter writer, IReadOnlyList<T> items, Action<BinaryWriter, T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items) write(writer, item);
    }

    public static T[] ReadArray<T>(this BinaryReader reader, Func<BinaryReader, T> read)
    {
        int count = reader.ReadInt32();
        // Each item takes at least one byte. Without this check, a bundle of an older version could request gigabytes.
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException($"it can't have {count} parts");
        var items = new T[count];
        for (int i = 0; i < items.Length; i++) items[i] = read(reader);
        return items;
    }

    public static void Write(this BinaryWriter writer, Curve curve) => writer.Write(curve.Keys, static (w, key) =>
    {
        w.Write(key.Time);
        w.Write(key.Value);
        w.Write(key.In);
        w.Write(key.Out);
    });

    public static Curve ReadCurve(this BinaryReader reader) =>
        new(reader.ReadArray(static r => (r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle())));
}

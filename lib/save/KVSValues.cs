using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>The kinds of values that dictionaries hold. Each is written with its number, and in an array of one.</summary>
static class KVSValues
{
    /// <summary>Deeper than any of ours, and far from what the stack bears.</summary>
    const int DeepestNesting = 100;

    /// <summary>The place of a kind is its number in saved games.</summary>
    static readonly Kind[] s_kinds =
    [
        new Kind<bool>(), new Kind<byte>(), new Kind<short>(), new Kind<ushort>(), new Kind<int>(), new Kind<uint>(), new Kind<long>(),
        new Kind<ulong>(), new Kind<float>(), new Kind<double>(), new Kind<decimal>(), new Kind<string>(), new Kind<DateTime>(),
        new Part<KVSDictionary>(), new Part<KVSList>(),
    ];

    static readonly int s_text = Array.FindIndex(s_kinds, kind => kind.Type == typeof(string));

    public static void CheckKind(object? value) => NumberOf(value);

    public static void Write(ref MessagePackWriter writer, object? value)
    {
        int number = NumberOf(value);
        writer.WriteArrayHeader(2);
        writer.Write(number);
        s_kinds[number].Write(ref writer, value);
    }

    /// <summary>Null also for kinds that only a later version of the game knows.</summary>
    public static object? Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil()) return null;
        if (reader.ReadArrayHeader() != 2) throw new MessagePackSerializationException("A value needs its kind and itself.");
        int number = reader.ReadInt32();
        if ((uint)number < s_kinds.Length) return s_kinds[number].Read(ref reader);
        reader.Skip();
        return null;
    }

    /// <summary>Each value lies in an array whose further places are for later versions. False when there is no value.</summary>
    public static bool TryEnter(ref MessagePackReader reader, out int extra)
    {
        extra = reader.TryReadNil() ? 0 : reader.ReadArrayHeader();
        if (extra-- == 0) return false;
        if (++reader.Depth > DeepestNesting) throw new MessagePackSerializationException("Nested too deeply.");
        return true;
    }

    public static void Leave(ref MessagePackReader reader, int extra)
    {
        reader.Depth--;
        for (; extra > 0; extra--) reader.Skip();
    }

    static int NumberOf(object? value)
    {
        if (value == null) return s_text;
        for (int i = 0; i < s_kinds.Length; i++)
            if (s_kinds[i].Type == value.GetType()) return i;
        throw new ArgumentException($"{value.GetType().Name} can't be kept in a dictionary.");
    }

    abstract class Kind(Type type)
    {
        public Type Type { get; } = type;
        public abstract void Write(ref MessagePackWriter writer, object? value);
        public abstract object? Read(ref MessagePackReader reader);
    }

    sealed class Kind<T>() : Kind(typeof(T))
    {
        public override void Write(ref MessagePackWriter writer, object? value)
        {
            writer.WriteArrayHeader(1);
            Codec<T>.Its.Write(ref writer, (T)value!);
        }

        public override object? Read(ref MessagePackReader reader)
        {
            if (!TryEnter(ref reader, out int extra)) return default(T);
            object? value = Codec<T>.Its.Read(ref reader);
            Leave(ref reader, extra);
            return value;
        }
    }

    sealed class Part<T>() : Kind(typeof(T)) where T : ASaved, new()
    {
        public override void Write(ref MessagePackWriter writer, object? value) => ((T)value!).Write(ref writer);

        public override object Read(ref MessagePackReader reader)
        {
            var part = new T();
            part.Read(ref reader);
            return part;
        }
    }
}

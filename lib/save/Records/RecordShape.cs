using System.Buffers;
using System.Collections.Concurrent;
using System.Reflection;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>The saved properties of a record type; determined once for each type.</summary>
sealed class RecordShape
{
    static readonly ConcurrentDictionary<Type, RecordShape> s_shapes = [];

    RecordShape(Type type)
    {
        // In the order of their declaration; properties of base classes come last.
        Members = [.. type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(property => property.IsDefined(typeof(SavedAttribute)))
            .OrderByDescending(property => Depth(property.DeclaringType!)).ThenBy(property => property.MetadataToken)
            .Select(property => RecordMember.Of(type, AsDeclared(property)))];
        Parts = [.. Members.Where(member => member.IsPart)];
    }

    public RecordMember[] Members { get; }
    public RecordMember[] Parts { get; }

    public static RecordShape Of(Type type) => s_shapes.TryGetValue(type, out var shape) ? shape : s_shapes[type] = new(type);

    /// <summary>
    /// Reads a key and returns its property. The properties usually come in the order in which they were written, so the search starts
    /// after the last one found.
    /// </summary>
    public RecordMember? Find(ref MessagePackReader reader, ref int expected)
    {
        var key = ReadName(ref reader);
        for (int i = 0; i < Members.Length; i++)
        {
            int at = (expected + i) % Members.Length;
            if (!Members[at].Name.AsSpan().SequenceEqual(key)) continue;
            expected = at + 1;
            return Members[at];
        }
        return null;
    }

    /// <summary>
    /// The data of large records is split over several memory segments, and a name may cross the border between two of them.
    /// </summary>
    static ReadOnlySpan<byte> ReadName(ref MessagePackReader reader) =>
        reader.TryReadStringSpan(out var whole) ? whole : (reader.ReadStringSequence() ?? default).ToArray();

    /// <summary>Gets the property from its declaring class, because a private setter isn't visible through a derived class.</summary>
    static PropertyInfo AsDeclared(PropertyInfo property) =>
        property.DeclaringType!.GetProperty(property.Name,
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)!;

    static int Depth(Type type) => type.BaseType == null ? 0 : 1 + Depth(type.BaseType);
}

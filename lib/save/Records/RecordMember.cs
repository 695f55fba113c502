using System.Buffers;
using System.Reflection;
using System.Text;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>Describes one saved property of a record type.</summary>
abstract class RecordMember
{
    protected RecordMember(PropertyInfo property)
    {
        string name = property.GetCustomAttribute<SavedAttribute>()!.Key
            ?? $"m_{char.ToLowerInvariant(property.Name[0])}{property.Name[1..]}";
        Name = Encoding.UTF8.GetBytes(name);
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        writer.Write(name);
        writer.Flush();
        Key = buffer.WrittenSpan.ToArray();
    }

    public byte[] Name { get; }
    /// <summary>The name in the form in which it is written.</summary>
    public byte[] Key { get; }
    /// <summary>True if the property holds a list or a record.</summary>
    public virtual bool IsPart => false;

    public static RecordMember Of(Type record, PropertyInfo property)
    {
        var kind = property.GetCustomAttribute<SavedAttribute>()!.IsView ? typeof(ViewMember<,>)
            .MakeGenericType(record, property.PropertyType)
            : property.CanWrite ? typeof(ValueMember<,>).MakeGenericType(record, property.PropertyType)
            : typeof(PartMember<>).MakeGenericType(record);
        return (RecordMember)Activator.CreateInstance(kind, property)!;
    }

    public virtual void Adopt(ARecord record) { }
    public abstract void Write(ref MessagePackWriter writer, ARecord record);

    public void ReadOrKeep(ref MessagePackReader reader, ARecord record)
    {
        var before = reader;
        try { Read(ref reader, record); }
        catch (Exception error) when (Unreadable.Is(error))
        {
            Unreadable.Skip(ref reader, before, $"{Encoding.UTF8.GetString(Name)} of {record.GetType().Name}", error);
        }
    }

    protected abstract void Read(ref MessagePackReader reader, ARecord record);
}

/// <summary>A property with a setter.</summary>
sealed class ValueMember<TRecord, TValue>(PropertyInfo property) : RecordMember(property) where TRecord : ARecord
{
    readonly Func<TRecord, TValue> m_get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
    readonly Action<TRecord, TValue> m_set = property.SetMethod!.CreateDelegate<Action<TRecord, TValue>>();

    readonly bool m_canBeNull = !typeof(TValue).IsValueType
        && new NullabilityInfoContext().Create(property).WriteState == NullabilityState.Nullable;

    public override bool IsPart => typeof(TValue).IsSubclassOf(typeof(ASaved));

    public override void Adopt(ARecord record)
    {
        if (m_get((TRecord)record) is ASaved part) part.Owner = record;
    }

    public override void Write(ref MessagePackWriter writer, ARecord record) => Codec<TValue>.Its.Write(ref writer, m_get((TRecord)record));

    protected override void Read(ref MessagePackReader reader, ARecord record)
    {
        if (!reader.TryReadNil()) m_set((TRecord)record, Codec<TValue>.Its.Read(ref reader));
        else if (m_canBeNull) m_set((TRecord)record, default!);
    }
}

/// <summary>A property without a setter, whose content is read into the existing object.</summary>
sealed class PartMember<TRecord>(PropertyInfo property) : RecordMember(property) where TRecord : ARecord
{
    readonly Func<TRecord, ASaved> m_get = property.GetMethod!.CreateDelegate<Func<TRecord, ASaved>>();

    public override bool IsPart => true;

    public override void Adopt(ARecord record) => m_get((TRecord)record).Owner = record;
    public override void Write(ref MessagePackWriter writer, ARecord record) => m_get((TRecord)record).Write(ref writer);
    protected override void Read(ref MessagePackReader reader, ARecord record) => m_get((TRecord)record).Read(ref reader);
}

/// <summary>A computed property, which is written but never read.</summary>
sealed class ViewMember<TRecord, TValue>(PropertyInfo property) : RecordMember(property) where TRecord : ARecord
{
    readonly Func<TRecord, TValue> m_get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();

    public override void Write(ref MessagePackWriter writer, ARecord record) => Codec<TValue>.Its.Write(ref writer, m_get((TRecord)record));
    protected override void Read(ref MessagePackReader reader, ARecord record) => reader.Skip();
}

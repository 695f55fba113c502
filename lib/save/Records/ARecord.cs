using System.Runtime.CompilerServices;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>
/// Something that the player owns or has done. Its properties marked [Saved] are written by name; those that can't be set hold lists or
/// records, which are read into what the constructor made. What the file doesn't have stays as the constructor left it.
/// </summary>
public abstract class ARecord : ASaved
{
    protected ARecord()
    {
        // Initialisers have run by now, so that all parts are there.
        foreach (var member in RecordShape.Of(GetType()).Parts) member.Adopt(this);
    }

    /// <summary>It was read from bytes that have nothing in place of it, or of a record in it.</summary>
    protected bool IsIncomplete { get; private set; }

    /// <summary>For setters: stores the value, and marks the whole when it is another one.</summary>
    protected bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        if (!RuntimeHelpers.IsReferenceOrContainsReferences<T>()) field = value;
        else
        {
            if (field is ASaved former && former.Owner == this) former.Owner = null;
            field = value;
            if (value is ASaved part) part.Owner = this;
        }
        SetDirty();
        return true;
    }

    internal sealed override void Write(ref MessagePackWriter writer)
    {
        var members = RecordShape.Of(GetType()).Members;
        writer.WriteMapHeader(members.Length);
        foreach (var member in members)
        {
            writer.WriteRaw(member.Key);
            member.Write(ref writer, this);
        }
    }

    internal sealed override void Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
        {
            IsIncomplete = true;
            if (Owner is ARecord owner) owner.IsIncomplete = true;
            return;
        }
        var shape = RecordShape.Of(GetType());
        int expected = 0;
        for (int left = reader.ReadMapHeader(); left > 0; left--)
        {
            var member = shape.Find(ref reader, ref expected);
            if (member == null) reader.Skip();
            else member.ReadOrKeep(ref reader, this);
        }
    }
}

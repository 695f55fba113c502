using System.Runtime.CompilerServices;
using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>
/// Base class of saved objects with properties. Properties marked with [Saved] are stored by name. Properties without a setter hold lists
/// or other records; their content is read into the existing objects. Values that are missing in the file stay as the constructor set
/// them.
/// </summary>
public abstract class ARecord : ASaved
{
    protected ARecord()
    {
        // The property initialisers of the derived class have already run, so all parts exist.
        foreach (var member in RecordShape.Of(GetType()).Parts) member.Adopt(this);
    }

    /// <summary>True if the data of this record, or of a record in it, was null.</summary>
    protected bool IsIncomplete { get; private set; }

    /// <summary>
    /// For use in setters: stores the value and marks the save as modified if the value is different. Returns true then.
    /// </summary>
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

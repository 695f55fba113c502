using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>
/// Base class of everything that is written to a save. Objects form a tree; a change marks the root of the tree as modified.
/// </summary>
public abstract class ASaved
{
    /// <summary>The object that this one is a part of; null for a root. Items of a list have the list as owner.</summary>
    public ASaved? Owner { get; internal set; }

    /// <summary>Only valid on a root: true if anything in its tree has changed since it was last written.</summary>
    public bool IsModified { get; internal set; }

    /// <summary>Marks the root of this tree as modified, so that the next save writes it.</summary>
    public void SetDirty()
    {
        var whole = this;
        while (whole.Owner != null) whole = whole.Owner;
        whole.IsModified = true;
    }

    /// <summary>Replaces all content with that of another object of the same type.</summary>
    internal virtual void CopyFrom(ASaved other)
    {
        KVSSerializer.Deserialize(KVSSerializer.Serialize(other), this);
        SetDirty();
    }

    /// <summary>Makes an item a part of this object, if it is one that can be modified.</summary>
    private protected T Adopt<T>(T item)
    {
        if (item is ASaved part) part.Owner = this;
        return item;
    }

    private protected void Release<T>(T item)
    {
        if (item is ASaved part && part.Owner == this) part.Owner = null;
    }

    internal abstract void Write(ref MessagePackWriter writer);
    internal abstract void Read(ref MessagePackReader reader);
}

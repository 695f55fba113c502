using MessagePack;

namespace Quorvik.Core.KVS;

/// <summary>Anything that is saved as a part of something else; a change marks the whole that it belongs to.</summary>
public abstract class ASaved
{
    /// <summary>What it is a part of; null for a whole. What lies in a list belongs to that.</summary>
    public ASaved? Owner { get; internal set; }

    /// <summary>Asked of the whole: whether anything in it has changed since it was last written.</summary>
    public bool IsModified { get; internal set; }

    /// <summary>Has the whole saved again.</summary>
    public void SetDirty()
    {
        var whole = this;
        while (whole.Owner != null) whole = whole.Owner;
        whole.IsModified = true;
    }

    /// <summary>Has all that another one of the same kind has, and nothing else.</summary>
    internal virtual void CopyFrom(ASaved other)
    {
        KVSSerializer.Deserialize(KVSSerializer.Serialize(other), this);
        SetDirty();
    }

    internal abstract void Write(ref MessagePackWriter writer);
    internal abstract void Read(ref MessagePackReader reader);
}

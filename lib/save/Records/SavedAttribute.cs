namespace Quorvik.Core.KVS;

/// <summary>
/// This property of a record is saved. Its name in the file is the given one, or made of its own: Level is "m_level".
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SavedAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
    /// <summary>It follows from the other members: written for whoever looks into the file, and never read.</summary>
    public bool IsView { get; init; }
}

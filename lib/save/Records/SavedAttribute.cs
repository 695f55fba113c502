namespace Quorvik.Core.KVS;

/// <summary>Marks a property of a record as saved. Its name in the file is the given key; by default Level becomes "m_level".</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SavedAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
    /// <summary>
    /// True for a value that is computed from other properties. It is written for people who inspect the file, and ignored when reading.
    /// </summary>
    public bool IsView { get; init; }
}

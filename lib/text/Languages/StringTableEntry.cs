namespace Quorvik.Localisation;

/// <summary>A text and its key.</summary>
public readonly record struct StringTableEntry(string Key, string Value);

namespace Quorvik.Localisation;

/// <summary>One text by its key.</summary>
public readonly record struct StringTableEntry(string Key, string Value);

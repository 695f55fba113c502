namespace Quorvik.Core.KVS;

/// <summary>Somebody has asked for the same part of a save as something else before.</summary>
public sealed class KVSTypeException(Type expected, Type found)
    : Exception($"KVS expected type {expected.FullName} but found type {found.FullName}!");

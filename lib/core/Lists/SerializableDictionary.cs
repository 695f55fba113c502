namespace Quorvik.Core;

/// <summary>A dictionary for collection initialisers in scenes and prefabs: `new() { ["Meadow"] = sound }`.</summary>
public class SerializableDictionary<K, V> : Dictionary<K, V> where K : notnull;

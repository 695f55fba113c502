namespace Quorvik.Core;

/// <summary>A dictionary that scenes and prefabs fill in place: `new() { ["Meadow"] = sound }`.</summary>
public class SerializableDictionary<K, V> : Dictionary<K, V> where K : notnull;

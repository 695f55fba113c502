namespace Quorvik.Core.KVS;

/// <summary>Goes through the chunks of a save, and leaves out what is damaged.</summary>
public interface IKeyValueSaveReader : IDisposable
{
    /// <summary>Nothing was damaged so far.</summary>
    bool IsWhole { get; }

    /// <summary>False when there are no more.</summary>
    bool ReadChunk(out KeyValueSaveChunk chunk);
}

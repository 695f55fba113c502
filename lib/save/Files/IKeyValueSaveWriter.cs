namespace Quorvik.Core.KVS;

/// <summary>Writes a save chunk by chunk. It takes the place of the one before when it is disposed after all was written.</summary>
public interface IKeyValueSaveWriter : IDisposable
{
    void WriteChunk(in KeyValueSaveChunk chunk);

    /// <summary>All is written; without this, disposing leaves everything as it was.</summary>
    void Complete();
}

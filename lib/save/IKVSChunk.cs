namespace Quorvik.Core.KVS;

/// <summary>A part of a save, which turns itself into bytes and back.</summary>
public interface IKVSChunk
{
    /// <summary>Something in it has changed since it was last written.</summary>
    bool IsModified { get; set; }

    /// <summary>Written anew only after a change, or when it is forced.</summary>
    byte[] ToBytes(bool forceReserialize = false);

    /// <summary>Whoever holds something of it goes on with that.</summary>
    void Load(byte[] data);
}

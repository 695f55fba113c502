namespace Quorvik.Core.KVS;

/// <summary>A part of a save that converts itself to bytes and back.</summary>
public interface IKVSChunk
{
    /// <summary>True if its content has changed since it was last written.</summary>
    bool IsModified { get; set; }

    /// <summary>Returns the bytes of the last call if nothing has changed, unless forced to convert again.</summary>
    byte[] ToBytes(bool forceReserialize = false);

    /// <summary>Replaces the content. Objects that were handed out before stay valid and show the new values.</summary>
    void Load(byte[] data);
}

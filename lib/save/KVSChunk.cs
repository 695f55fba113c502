namespace Quorvik.Core.KVS;

/// <summary>A part of a save: an object with the bytes it was last written as, or only the bytes while nobody has asked for it.</summary>
sealed class KVSChunk(byte[]? bytes = null)
{
    byte[]? m_lastSerialized = bytes;

    public ASaved? Data { get; set; }
    public bool IsEmpty => Data == null && m_lastSerialized == null;
    public bool IsModified => Data?.IsModified == true;

    /// <summary>Written anew only after a change.</summary>
    public byte[] ToBytes()
    {
        if (Data == null || (!Data.IsModified && m_lastSerialized != null)) return m_lastSerialized ?? [];
        m_lastSerialized = KVSSerializer.Serialize(Data);
        Data.IsModified = false;
        return m_lastSerialized;
    }
}

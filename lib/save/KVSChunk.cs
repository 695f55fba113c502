namespace Quorvik.Core.KVS;

/// <summary>A part of a save: an object with the bytes it was last written as, or only the bytes while nobody has asked for it.</summary>
sealed class KVSChunk(byte[]? bytes = null)
{
    byte[]? m_lastSerialized = bytes;

    public ASaved? Data { get; set; }
    public bool IsModified => Data?.IsModified == true;

    /// <summary>Written anew only after a change.</summary>
    public byte[] ToBytes()
    {
        if (Data == null || (!Data.IsModified && m_lastSerialized != null)) return m_lastSerialized ?? [];
        m_lastSerialized = KVSSerializer.Serialize(Data);
        Data.IsModified = false;
        return m_lastSerialized;
    }

    /// <summary>Whoever holds the object goes on with it.</summary>
    public void Load(byte[] data)
    {
        if (Data != null)
        {
            Data.CopyFrom(Read(Data.GetType(), data));
            Data.IsModified = false;
        }
        m_lastSerialized = data;
    }

    public bool CanLoad(byte[] data)
    {
        if (Data == null) return true;
        try { Read(Data.GetType(), data); }
        catch (Exception error) when (IsBadData(error)) { return false; }
        return true;
    }

    public static bool IsBadData(Exception error) => error is MessagePack.MessagePackSerializationException or EndOfStreamException;

    static ASaved Read(Type type, byte[] data)
    {
        var read = (ASaved)Activator.CreateInstance(type)!;
        KVSSerializer.Deserialize(data, read);
        return read;
    }
}

namespace Quorvik.Core.KVS;

/// <summary>Base class of chunks that hold one object.</summary>
public abstract class AKVSChunk<T> : IKVSChunk where T : ASaved, new()
{
    byte[]? m_lastSerialized;

    public T Data { get; } = new();

    public bool IsModified
    {
        get => Data.IsModified;
        set => Data.IsModified = value;
    }

    public byte[] ToBytes(bool forceReserialize = false)
    {
        if (m_lastSerialized != null && !IsModified && !forceReserialize) return m_lastSerialized;
        m_lastSerialized = KVSSerializer.Serialize(Data);
        IsModified = false;
        return m_lastSerialized;
    }

    public void Load(byte[] data)
    {
        if (m_lastSerialized == null && !IsModified) KVSSerializer.Deserialize(data, Data);
        else
        {
            var read = new T();
            KVSSerializer.Deserialize(data, read);
            Data.CopyFrom(read);
        }
        IsModified = false;
        m_lastSerialized = data;
    }
}

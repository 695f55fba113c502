using System.Buffers;
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Quorvik.Core.KVS;

/// <summary>Goes through a save that lies in memory. What follows something damaged is found again.</summary>
ref struct HxKeyValueSaveMemoryStreamReader(ReadOnlySpan<byte> save)
{
    readonly ReadOnlySpan<byte> m_save = save;
    int m_at;
    /// <summary>What only looks like a header costs the hashing of its data, so there is an end to trying.</summary>
    long m_patience = 4L * save.Length;

    /// <summary>Nothing was damaged so far. We never write an empty save: that is what a failing disk has left of one.</summary>
    public bool IsWhole { get; private set; } = save.Length > 0;

    /// <summary>False when there are no more.</summary>
    public bool ReadChunk(out KeyValueSaveChunk chunk)
    {
        while (m_at < m_save.Length)
        {
            if (TryRead(m_save[m_at..], out chunk))
            {
                m_at += ChunkFormat.HeaderSize + chunk.Data.Length;
                return true;
            }
            IsWhole = false;
            int next = m_patience > 0
                ? m_save[Math.Min(m_at + ChunkFormat.HashAt, m_save.Length)..].IndexOf((byte)ChunkFormat.HashSize) : -1;
            m_at = next < 0 ? m_save.Length : m_at + next + 1;
        }
        chunk = default;
        return false;
    }

    bool TryRead(ReadOnlySpan<byte> rest, out KeyValueSaveChunk chunk)
    {
        chunk = default;
        if (rest.Length < ChunkFormat.HeaderSize) return false;
        Span<byte> hash = stackalloc byte[ChunkFormat.HashSize / 2];
        var digits = rest[ChunkFormat.HashAt..ChunkFormat.LengthAt];
        if (Convert.FromHexString(digits, hash, out _, out int written) != OperationStatus.Done || written != hash.Length) return false;
        int length = BinaryPrimitives.ReadInt32LittleEndian(rest[ChunkFormat.LengthAt..]);
        if (length < 0 || length > rest.Length - ChunkFormat.HeaderSize) return false;
        m_patience -= length;
        var data = rest.Slice(ChunkFormat.HeaderSize, length);
        if (!MD5.HashData(data).AsSpan().SequenceEqual(hash)) return false;
        chunk = new(KeyValueSave.PlaceOf(BinaryPrimitives.ReadUInt32LittleEndian(rest)), data.ToArray());
        return true;
    }
}

using System.Buffers;
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Quorvik.Core.KVS;

/// <summary>
/// The form of every save, in files and in memory: chunk after chunk, each a header of 41 bytes and its data. The header holds the
/// chunk's number (4 bytes, the lowest first), the byte 32, the MD5 of the data as 32 hexadecimal digits, and the data's length (4 bytes).
/// </summary>
static class ChunkFormat
{
    const int HeaderSize = 41, HashAt = 5, HashSize = 32, LengthAt = 37;

    /// <summary>No save is near this size; a larger one was not written by us.</summary>
    public const int LargestSave = 64 << 20;

    public static void Write(Stream stream, in SavedChunk chunk)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        BinaryPrimitives.WriteUInt32LittleEndian(header, chunk.Id);
        header[HashAt - 1] = HashSize;
        Convert.TryToHexStringLower(MD5.HashData(chunk.Data), header[HashAt..LengthAt], out _);
        BinaryPrimitives.WriteInt32LittleEndian(header[LengthAt..], chunk.Data.Length);
        stream.Write(header);
        stream.Write(chunk.Data);
    }

    /// <summary>
    /// All chunks that are whole. False when something between them is damaged; whatever follows it is found again. We never write an
    /// empty save: that is what a failing disk has left of one.
    /// </summary>
    public static bool Read(ReadOnlySpan<byte> save, List<SavedChunk> into)
    {
        bool isWhole = save.Length > 0;
        // What only looks like a header costs the hashing of its data, so there is an end to trying.
        long patience = 4L * save.Length;
        for (int at = 0; at < save.Length;)
        {
            if (TryRead(save[at..], ref patience, out var chunk))
            {
                into.Add(chunk);
                at += HeaderSize + chunk.Data.Length;
                continue;
            }
            isWhole = false;
            int next = patience > 0 ? save[Math.Min(at + HashAt, save.Length)..].IndexOf((byte)HashSize) : -1;
            if (next < 0) break;
            at += next + 1;
        }
        // Of two with the same number one has lost its own, and nobody knows which.
        int found = into.Count;
        var numbers = into.CountBy(static chunk => chunk.Id).ToDictionary();
        into.RemoveAll(chunk => numbers[chunk.Id] > 1);
        return isWhole && into.Count == found;
    }

    static bool TryRead(ReadOnlySpan<byte> save, ref long patience, out SavedChunk chunk)
    {
        chunk = default;
        if (save.Length < HeaderSize) return false;
        Span<byte> hash = stackalloc byte[HashSize / 2];
        if (Convert.FromHexString(save[HashAt..LengthAt], hash, out _, out int written) != OperationStatus.Done || written != hash.Length)
            return false;
        int length = BinaryPrimitives.ReadInt32LittleEndian(save[LengthAt..]);
        if (length < 0 || length > save.Length - HeaderSize) return false;
        patience -= length;
        var data = save.Slice(HeaderSize, length);
        if (!MD5.HashData(data).AsSpan().SequenceEqual(hash)) return false;
        chunk = new(KeyValueSave.PlaceOf(BinaryPrimitives.ReadUInt32LittleEndian(save)), data.ToArray());
        return true;
    }
}

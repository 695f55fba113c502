using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Quorvik.Core.KVS;

/// <summary>
/// The form of every save, in files and in memory: chunk after chunk, each a header of 41 bytes and its data. The header holds the
/// chunk's number (4 bytes, the lowest first), the byte 32, the MD5 of the data as 32 hexadecimal digits, and the data's length (4 bytes).
/// </summary>
static class ChunkFormat
{
    public const int HeaderSize = 41, HashAt = 5, HashSize = 32, LengthAt = 37;

    /// <summary>No save is near this size; a larger one was not written by us.</summary>
    public const int LargestSave = 64 << 20;

    public static void Write(Stream stream, in KeyValueSaveChunk chunk)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        BinaryPrimitives.WriteUInt32LittleEndian(header, chunk.Id);
        header[HashAt - 1] = HashSize;
        Convert.TryToHexStringLower(MD5.HashData(chunk.Data), header[HashAt..LengthAt], out _);
        BinaryPrimitives.WriteInt32LittleEndian(header[LengthAt..], chunk.Data.Length);
        stream.Write(header);
        stream.Write(chunk.Data);
    }

    /// <summary>All chunks that are whole. False when anything is damaged.</summary>
    public static bool Read(ReadOnlySpan<byte> save, List<KeyValueSaveChunk> into)
    {
        var reader = new HxKeyValueSaveMemoryStreamReader(save);
        while (reader.ReadChunk(out var chunk)) into.Add(chunk);
        // Of two with the same number one has lost its own, and nobody knows which.
        int found = into.Count;
        var numbers = into.CountBy(static chunk => chunk.Id).ToDictionary();
        into.RemoveAll(chunk => numbers[chunk.Id] > 1);
        return reader.IsWhole && into.Count == found;
    }

    /// <summary>The same for a save that comes from elsewhere: it is taken whole or not at all.</summary>
    public static List<KeyValueSaveChunk> ReadForeign(IKeyValueSaveFileStream stream)
    {
        var chunks = new List<KeyValueSaveChunk>();
        bool isWhole = Read(stream.Read(), chunks) && chunks.Sum(static chunk => KVSSerializer.UnpackedSize(chunk.Data)) <= LargestSave;
        return isWhole ? chunks : throw new KVSChunkCorruptedException(stream.Name);
    }
}

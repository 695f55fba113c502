using System.IO.Compression;

/// <summary>The format of backups: compressed, then encoded as Base64.</summary>
static class PackedSave
{
    /// <summary>Far larger than any saved game; larger data are rejected.</summary>
    const int Largest = 64 << 20;

    public static string Pack(byte[] save)
    {
        using var packed = new MemoryStream();
        using (var brotli = new BrotliStream(packed, CompressionMode.Compress, leaveOpen: true)) brotli.Write(save);
        return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }

    /// <summary>Throws an InvalidDataException for invalid data, and for data that would become too large.</summary>
    public static byte[] Unpack(string text)
    {
        if (text.Length > Largest) throw new InvalidDataException("The backup is too long.");
        try
        {
            using var brotli = new BrotliStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            using var save = new MemoryStream();
            var part = new byte[1 << 16];
            for (int read; (read = brotli.Read(part)) > 0;)
            {
                if (save.Length + read > Largest) throw new InvalidDataException("The backup is too long.");
                save.Write(part, 0, read);
            }
            return save.ToArray();
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }
}

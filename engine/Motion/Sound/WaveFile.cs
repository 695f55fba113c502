namespace Engine;

/// <summary>A compressed wave in its bundle: a header, then the chunks of the channels in turn.</summary>
sealed class WaveFile
{
    const int Head = 16, LongestName = 256;

    readonly AssetFile m_file;
    readonly int m_start;
    /// <summary>All chunks, unless the wave is streamed.</summary>
    readonly byte[] m_packed;

    public WaveFile(AssetFile file)
    {
        m_file = file;
        var head = new byte[Math.Min(file.Length, Head + LongestName)];
        file.Read(head, 0);
        using var reader = new BinaryReader(new MemoryStream(head));
        (Channels, Rate, Frames, Streams) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32() != 0);
        Name = reader.ReadString();
        m_start = (int)reader.BaseStream.Position;
        if (Channels is not (1 or 2) || Rate <= 0 || m_start + Place(WaveCodec.Chunks(Frames), 0) != file.Length)
            throw new InvalidDataException("it is not a WAVE file");
        m_packed = new byte[Streams ? 0 : file.Length - m_start];
        file.Read(m_packed, m_start);
    }

    public string Name { get; }
    public int Channels { get; }
    public int Rate { get; }
    public int Frames { get; }
    public bool Streams { get; }

    public static void Write(BinaryWriter writer, Wave wave)
    {
        if (wave.Name.Length > LongestName / 4) throw new ArgumentException($"The name \"{wave.Name}\" is too long.");
        foreach (int number in (ReadOnlySpan<int>)[wave.Channels, wave.Rate, wave.Frames, wave.Streams ? 1 : 0]) writer.Write(number);
        writer.Write(wave.Name);
        byte[][] packed = [.. wave.Samples.Select(samples => WaveCodec.Pack(samples))];
        for (int chunk = 0; chunk < WaveCodec.Chunks(wave.Frames); chunk++)
            foreach (byte[] channel in packed) writer.Write(channel, chunk * WaveCodec.ChunkBytes, WaveCodec.BytesOf(chunk, wave.Frames));
    }

    /// <summary>The compressed data of a wave that is not streamed.</summary>
    public ReadOnlySpan<byte> Chunk(int chunk, int channel) =>
        m_packed.AsSpan((int)Place(chunk, channel), WaveCodec.BytesOf(chunk, Frames));

    /// <summary>Reads and decompresses at most one chunk from the disk.</summary>
    public void ReadChunk(int chunk, int channel, byte[] buffer, Span<float> into)
    {
        m_file.Read(buffer.AsSpan(0, WaveCodec.BytesOf(chunk, Frames)), m_start + Place(chunk, channel));
        WaveCodec.Unpack(buffer, into[..Math.Min(into.Length, WaveCodec.Chunk)]);
    }

    /// <summary>The position of a chunk. All chunks except the last have the same length.</summary>
    long Place(int chunk, int channel)
    {
        int last = WaveCodec.Chunks(Frames) - 1;
        long before = (long)Math.Min(chunk, Math.Max(last, 0)) * Channels * WaveCodec.ChunkBytes;
        if (chunk < last || last < 0) return before + (long)channel * WaveCodec.ChunkBytes;
        return before + (long)(chunk > last ? Channels : channel) * WaveCodec.BytesOf(last, Frames);
    }
}

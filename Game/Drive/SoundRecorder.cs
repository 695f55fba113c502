/// <summary>Records the game's sound to a file; it also works without a sound device or a window.</summary>
static class SoundRecorder
{
    const int Rate = 48000, Head = 44, Frame = 4;

    static BinaryWriter? s_file;

    /// <summary>Ends the current recording; with "off" no new one starts.</summary>
    public static void Start(string path)
    {
        Stop();
        if (path == "off") return;
        s_file = new(File.Create(path));
        s_file.Write(new byte[Head]);
        Audio.Listener = WriteBlock;
    }

    static void WriteBlock(float[] block)
    {
        foreach (float sample in block) s_file!.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    static void Stop()
    {
        Audio.Listener = null;
        if (s_file == null) return;
        int bytes = (int)s_file.BaseStream.Length - Head;
        s_file.BaseStream.Position = 0;
        s_file.Write("RIFF"u8);
        s_file.Write(bytes + Head - 8);
        s_file.Write("WAVEfmt "u8);
        foreach (int number in (ReadOnlySpan<int>)[16, 1 | 2 << 16, Rate, Rate * Frame, Frame | 16 << 16]) s_file.Write(number);
        s_file.Write("data"u8);
        s_file.Write(bytes);
        s_file.Dispose();
        s_file = null;
    }
}

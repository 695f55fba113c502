namespace Quorvik.Assets;

/// <summary>Reads a whole file on another thread; can be stopped.</summary>
sealed class ThreadedFileLoadParam(string fileName)
{
    const int ChunkSize = 1 << 20;

    volatile bool m_isKilled;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }
    /// <summary>Signalled when the thread has finished with the file.</summary>
    public ManualResetEvent KillSwitchWaitHandle { get; } = new(false);

    /// <summary>Stops reading after the current chunk.</summary>
    public void Kill() => m_isKilled = true;

    public byte[] Read()
    {
        try
        {
            using var file = File.OpenRead(fileName);
            var data = new byte[file.Length];
            for (int length = 0; length < data.Length; Progress = (float)length / data.Length)
            {
                if (m_isKilled) throw new OperationCanceledException();
                int count = file.Read(data, length, Math.Min(ChunkSize, data.Length - length));
                if (count == 0) throw new EndOfStreamException("the file ends too early");
                length += count;
            }
            return data;
        }
        finally { KillSwitchWaitHandle.Set(); }
    }
}

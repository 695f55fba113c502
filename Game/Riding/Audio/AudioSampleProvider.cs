/// <summary>Passes the sound of a film from its decoder to the playback, in small pieces.</summary>
sealed class AudioSampleProvider(int channelCount, int sampleRate, int maxSampleFrameCount)
{
    readonly Queue<float> m_samples = new(maxSampleFrameCount * channelCount);

    public int ChannelCount => channelCount;
    public int SampleRate => sampleRate;
    public int MaxSampleFrameCount => maxSampleFrameCount;
    /// <summary>When less space than this is free, SampleFramesAvailable is called with the number of waiting frames.</summary>
    public int FreeSampleFrameCountLowThreshold { get; set; }
    public Action<int>? SampleFramesAvailable { get; set; }

    int Waiting => m_samples.Count / channelCount;

    /// <summary>The samples of the channels are interleaved. When the buffer is full, the oldest ones are dropped.</summary>
    public void QueueSampleFrames(ReadOnlySpan<float> samples)
    {
        foreach (float sample in samples) m_samples.Enqueue(sample);
        if (maxSampleFrameCount - Waiting < FreeSampleFrameCountLowThreshold) SampleFramesAvailable?.Invoke(Waiting);
        while (Waiting > maxSampleFrameCount)
            for (int i = 0; i < channelCount; i++) m_samples.Dequeue();
    }

    /// <summary>Returns the number of frames that were copied.</summary>
    public int ConsumeSampleFrames(Span<float> into)
    {
        int count = Math.Min(into.Length / channelCount, Waiting);
        for (int i = 0; i < count * channelCount; i++) into[i] = m_samples.Dequeue();
        return count;
    }
}

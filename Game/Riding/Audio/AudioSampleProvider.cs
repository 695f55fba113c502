/// <summary>Hands on the sound of a film piece by piece: whoever decodes it puts frames in, and whoever plays it takes them out.</summary>
sealed class AudioSampleProvider(int channelCount, int sampleRate, int maxSampleFrameCount)
{
    readonly Queue<float> m_samples = new(maxSampleFrameCount * channelCount);

    public int ChannelCount => channelCount;
    public int SampleRate => sampleRate;
    public int MaxSampleFrameCount => maxSampleFrameCount;
    /// <summary>With less room left than this it tells how many frames wait.</summary>
    public int FreeSampleFrameCountLowThreshold { get; set; }
    public Action<int>? SampleFramesAvailable { get; set; }

    int Waiting => m_samples.Count / channelCount;

    /// <summary>Channels take turns. What nobody takes in time is lost, oldest first.</summary>
    public void QueueSampleFrames(ReadOnlySpan<float> samples)
    {
        foreach (float sample in samples) m_samples.Enqueue(sample);
        if (maxSampleFrameCount - Waiting < FreeSampleFrameCountLowThreshold) SampleFramesAvailable?.Invoke(Waiting);
        while (Waiting > maxSampleFrameCount)
            for (int i = 0; i < channelCount; i++) m_samples.Dequeue();
    }

    /// <summary>Returns how many frames there were.</summary>
    public int ConsumeSampleFrames(Span<float> into)
    {
        int count = Math.Min(into.Length / channelCount, Waiting);
        for (int i = 0; i < count * channelCount; i++) into[i] = m_samples.Dequeue();
        return count;
    }
}

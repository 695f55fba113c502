using System.Runtime.InteropServices;
using Quorvik.Core.Logging;

/// <summary>
/// Plays the sound of a film through a short ring buffer that is refilled behind the playing position. Its speed is adjusted slightly to
/// keep the delay to the picture constant. This game doesn't use it.
/// </summary>
sealed class VideoAudioStreamPlayback : Component
{
    const int LATENCY_MS = 50, DRIFT_MS = 1;
    const float DRIFT_CORRECTION_PERCENTAGE = 0.5f;
    /// <summary>How many frames before the playing position are still needed for interpolation.</summary>
    const int Trail = 4;
    /// <summary>The weight of a new measurement in the smoothed value.</summary>
    const float Newest = 0.03f;

    readonly List<float> m_buffer = [];
    VideoPlayer? m_videoPlayer;
    AudioSampleProvider? m_provider;
    Wave? m_wave;
    Sound? m_channel;
    int m_sampleRate, m_driftThresholdSamples, m_targetLatencySamples, m_minimumSamplesWritten, m_lastReadPosition;
    float m_actualLatencySamples;
    long m_totalSamplesWritten, m_totalSamplesRead;

    /// <summary>The number of frames between decoding and playing.</summary>
    internal int AdjustedLatencySamples { get; private set; }

    public void Play()
    {
        m_videoPlayer = Owner.Get<VideoPlayer>();
        if (m_videoPlayer == null)
        {
            Log.Warning(LogID.AUDIO, "VideoAudioStreamPlayback needs a VideoPlayer on the same object: {0}", Transform.Path);
            return;
        }
        m_videoPlayer.PrepareCompleted = OnPrepared;
        m_videoPlayer.LoopPointReached = OnLoopPointReached;
        m_videoPlayer.Prepare();
    }

    protected override void OnUpdate()
    {
        if (m_wave == null) return;
        if (m_channel == null && m_totalSamplesWritten > AdjustedLatencySamples) Begin();
        if (m_channel != null && m_buffer.Count > 0) Fill(m_channel, m_wave);
    }

    protected override void OnDestroy() => m_channel?.Stop(fade: false);

    void OnPrepared()
    {
        m_channel?.Stop(fade: false);
        m_channel = null;
        m_buffer.Clear();
        m_provider = m_videoPlayer!.AudioTrack;
        m_sampleRate = (int)(m_provider.SampleRate * m_videoPlayer.PlaybackSpeed);
        m_driftThresholdSamples = m_sampleRate * DRIFT_MS / 1000;
        AdjustedLatencySamples = m_targetLatencySamples = m_sampleRate * LATENCY_MS / 1000;
        (m_actualLatencySamples, m_minimumSamplesWritten) = (m_targetLatencySamples, int.MaxValue);
        (m_totalSamplesWritten, m_totalSamplesRead, m_lastReadPosition) = (0, 0, 0);
        m_wave = new(new float[m_targetLatencySamples * m_provider.ChannelCount], m_provider.ChannelCount, m_sampleRate);
        m_provider.SampleFramesAvailable = OnSampleFramesAvailable;
        m_provider.FreeSampleFrameCountLowThreshold = m_provider.MaxSampleFrameCount - m_targetLatencySamples;
        m_videoPlayer.Play();
    }

    internal void OnSampleFramesAvailable(int count)
    {
        int before = m_buffer.Count, channels = m_provider!.ChannelCount;
        CollectionsMarshal.SetCount(m_buffer, before + count * channels);
        int taken = m_provider.ConsumeSampleFrames(CollectionsMarshal.AsSpan(m_buffer)[before..]);
        CollectionsMarshal.SetCount(m_buffer, before + taken * channels);
        m_totalSamplesWritten += taken;
        if (taken > 0 && taken < m_minimumSamplesWritten)
        {
            m_minimumSamplesWritten = taken;
            AdjustedLatencySamples = Math.Max(taken, m_targetLatencySamples);
        }
        m_actualLatencySamples = float.Lerp(m_actualLatencySamples, m_totalSamplesWritten - m_totalSamplesRead, Newest);
        if (m_channel == null) return;
        float late = m_actualLatencySamples - AdjustedLatencySamples;
        m_channel.Pitch = MathF.Abs(late) <= m_driftThresholdSamples ? 1 : 1 + MathF.Sign(late) * DRIFT_CORRECTION_PERCENTAGE / 100;
    }

    void Begin()
    {
        var film = new SoundEvent { Name = "Film", Group = "SFX", Voices = { new() { Waves = [m_wave!], Loops = true } } };
        m_channel = Sound.New(film);
        m_channel!.Play();
    }

    /// <summary>Replaces the part of the buffer that was already played.</summary>
    void Fill(Sound channel, Wave wave)
    {
        int position = ((int)(channel.Seconds * m_sampleRate) + m_targetLatencySamples - Trail) % m_targetLatencySamples,
            frames = position - m_lastReadPosition;
        if (frames < 0) frames += m_targetLatencySamples;
        int samples = frames * m_provider!.ChannelCount;
        if (samples == 0 || m_buffer.Count < samples) return;
        wave.Write(m_lastReadPosition, CollectionsMarshal.AsSpan(m_buffer)[..samples]);
        m_buffer.RemoveRange(0, samples);
        m_lastReadPosition = position;
        m_totalSamplesRead += frames;
    }

    void OnLoopPointReached()
    {
        if (m_videoPlayer!.IsLooping) return;
        m_channel?.Stop(fade: false);
        (m_channel, m_wave) = (null, null);
    }
}

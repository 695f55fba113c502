namespace Quorvik.QualitySettings;

/// <summary>Determines the best quality level for a machine.</summary>
/// <param name="targetFrametime">The maximum duration of a frame in seconds.</param>
/// <param name="sampleFrames">The number of frames measured for each level.</param>
public abstract class BenchmarkPlatform(float targetFrametime, int sampleFrames)
{
    public float TargetFrametime => targetFrametime;
    public int SampleFrames => sampleFrames;

    public abstract Task Run();
}

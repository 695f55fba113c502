namespace Quorvik.QualitySettings;

/// <summary>Finds out how finely a machine can draw.</summary>
/// <param name="targetFrametime">Seconds that a frame may take.</param>
/// <param name="sampleFrames">How many are measured for each level.</param>
public abstract class BenchmarkPlatform(float targetFrametime, int sampleFrames)
{
    public float TargetFrametime => targetFrametime;
    public int SampleFrames => sampleFrames;

    public abstract Task Run();
}

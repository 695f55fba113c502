/// <summary>Fog in a volume, mixed with that of the valley.</summary>
sealed class FogOverrideVolume : VolumeSettings
{
    /// <summary>From 0 to 1.</summary>
    public float? BlendIntensity { get; set; }
    public Colour? FogColor { get; set; }
    /// <summary>Distance from the camera where the fog begins, and where it hides everything, in metres.</summary>
    public float? StartDistance { get; set; }
    public float? EndDistance { get; set; }

    public bool IsActive() => BlendIntensity > 0;

    public override void Blend(VolumeSettings soFar, float weight)
    {
        var all = (FogOverrideVolume)soFar;
        all.BlendIntensity = Mix(all.BlendIntensity, BlendIntensity, weight);
        all.FogColor = Mix(all.FogColor, FogColor, weight);
        all.StartDistance = Mix(all.StartDistance, StartDistance, weight);
        all.EndDistance = Mix(all.EndDistance, EndDistance, weight);
    }

    public override void Clear() =>
        (BlendIntensity, FogColor, StartDistance, EndDistance) = (0, new Colour(0.5f, 0.5f, 0.5f), 0, 300);
}

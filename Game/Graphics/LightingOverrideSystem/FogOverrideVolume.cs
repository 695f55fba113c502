/// <summary>The haze in a volume, over that of the whole valley.</summary>
sealed class FogOverrideVolume : VolumeSettings
{
    /// <summary>From 0 to 1.</summary>
    public float? BlendIntensity { get; set; }
    public Colour? FogColor { get; set; }
    /// <summary>Metres from the eye at which it begins, and at which nothing else is seen.</summary>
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

/// <summary>The palette of the sky in a volume.</summary>
sealed class SkyPaletteVolume : VolumeSettings
{
    /// <summary>Only the first index of the value is used; mixing computes the others.</summary>
    public SkyPaletteState? PaletteIndex { get; set; }

    public bool IsActive() => PaletteIndex != null;

    public override void Blend(VolumeSettings soFar, float weight)
    {
        var all = (SkyPaletteVolume)soFar;
        if (PaletteIndex is { } own) all.PaletteIndex = SkyPaletteParameter.Interp(all.PaletteIndex ?? default, own, weight);
    }

    public override void Clear() => PaletteIndex = null;
}

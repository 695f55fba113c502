/// <summary>Volumes with a brighter exposure for dark places.</summary>
static class DarkPlaceVolumes
{
    /// <summary>Metres over which the exposure changes.</summary>
    const float Fades = 16;
    /// <summary>Higher than the priority of a region's volume.</summary>
    const float Priority = 1;

    /// <summary>The wood at the Oak Path, which is in the shadow of a hill and of wide trees.</summary>
    static readonly Bounds s_oaks = new(new(190, 40, -344), new(238, 90, -306));

    public static SceneObject Build() => new("Dim places")
    {
        new Volume { Shape = s_oaks, BlendDistance = Fades, Priority = Priority, Settings = { new EffectSettings { Exposure = 1.5f } } },
    };
}

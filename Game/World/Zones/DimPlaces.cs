/// <summary>Where it is so dark that the rider's eyes open wider.</summary>
static class DimPlaces
{
    /// <summary>Metres over which they get used to it.</summary>
    const float Fades = 16;
    /// <summary>A little more than the light of a location has.</summary>
    const float Priority = 1;

    /// <summary>The wood of the Oak Path: a hill and broad crowns keep the sun out.</summary>
    static readonly Bounds s_oaks = new(new(190, 40, -344), new(238, 90, -306));

    public static SceneObject Build() => new("Dim places")
    {
        new Volume { Shape = s_oaks, BlendDistance = Fades, Priority = Priority, Settings = { new EffectSettings { Exposure = 1.5f } } },
    };
}

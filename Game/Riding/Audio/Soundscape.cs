/// <summary>Builds the ambient sounds of the valley: the river and sounds at fixed places.</summary>
static class Soundscape
{
    public static SceneObject Build(ValleyMap map)
    {
        var all = new SceneObject("Soundscape");
        if (GameSounds.Find(GameSounds.River) is { } river) all.Add(new SceneObject("River")
        {
            new RiverAudioController { AudioEvent = river, RiverAreaMask = ValleyAreas.Water },
        });
        foreach (var spot in map.Sounds)
            if (GameSounds.Find(spot.Sound) is { } sound)
                all.Add(new SceneObject(spot.Sound, spot.Position)
                {
                    new EnvironmentalAudioEmitter { AudioEvent = sound, OverrideMaxDistance = spot.Radius },
                });
        return all;
    }
}

/// <summary>All that is heard of the dale itself: the river, and each spot that has a sound.</summary>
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

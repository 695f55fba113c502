using Quorvik.Core;

/// <summary>Manages the clouds on the map.</summary>
sealed class MapManager : SceneSingleton<MapManager>
{
    const double BetweenClouds = 0.2;

    readonly List<MapCloud> m_clouds = [];
    bool m_isRevealing;

    /// <summary>Creates the clouds: one for each region, and one for the hollow within the last region.</summary>
    public static SceneObject Build(ValleyMap map)
    {
        var manager = new MapManager();
        var clouds = new SceneObject("Clouds on the map") { manager, CloudSheet.Build(out var sheet) };
        foreach (var location in map.Locations)
        {
            var cloud = new MapCloud(sheet) { LocationId = location.Id };
            manager.m_clouds.Add(cloud);
            clouds.Add(new SceneObject(location.Id, location.Centre) { cloud });
        }
        var hollow = new HollowCloud(sheet) { LocationId = CloudSheet.Hollow };
        manager.m_clouds.Add(hollow);
        clouds.Add(new SceneObject(CloudSheet.Hollow, map.Place(CloudSheet.Hollow).Position) { hollow });
        clouds.MoveToLayer(Layers.Number("Map"));
        return clouds;
    }

    /// <summary>
    /// Moves the view to each region that was unlocked since the player last looked at the map, names it, and lets its cloud disappear.
    /// </summary>
    public async Task TryRevealClouds(ScoutMapController mapController)
    {
        if (m_isRevealing) return;
        m_isRevealing = true;
        try
        {
            foreach (var cloud in m_clouds)
            {
                if (!cloud.ReadyToReveal) continue;
                if (BalancingManager.Get<LocationDefTable>().TryGet(cloud.LocationId, out var region))
                    ToastsOverlay.Instance.Show(new("map", Words.Of("scouting.opened", Words.Of(region.LocalisationKey)))
                    {
                        Region = region.LocationID,
                    });
                await mapController.MoveToLocationAsync(cloud.Transform.Position, instant: false);
                await cloud.RevealUnlockedLocation();
                await Loop.Delay(BetweenClouds, TimeKind.Real, DestroyToken);
            }
        }
        finally { m_isRevealing = false; }
    }
}

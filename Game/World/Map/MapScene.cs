/// <summary>What both maps of the valley show: the painted land, clouds and indicators.</summary>
static class MapScene
{
    [Scene("ValleyMap")]
    static void Build(Scene scene)
    {
        var painting = PaintedMap.Build();
        painting.Add(new MinimapRendererCollection());
        scene.Add(painting);
        scene.Add(new("Signs on the maps") { new MapProxyManager() });
        scene.Add(MapManager.Build(ValleyMap.Current));
    }
}

/// <summary>The order in which things are drawn above each other.</summary>
static class WindowLayers
{
    public const int Screens = 0, Frames = 5, Popups = 10,
        Overlays = 20, FlyUps = 25, Tutorials = 30, Loading = 40, Questions = 45, Messages = 50, Signs = 52, Developer = 55, Bars = 60;
}

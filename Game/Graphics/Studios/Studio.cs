/// <summary>Where portraits and live views are taken: places outside the land, which the valley neither shows nor lights.</summary>
static class Studio
{
    public const string
        Horses = "Horse studio", Riders = "Rider studio", Posters = "Poster studio", HorseStage = "Horse stage", RiderStage = "Rider stage",
        TackRoom = "Tack room", CareStall = "Care stall",
        Counter = "Store counter";
    static readonly string[] s_all = [Horses, Riders, Posters, HorseStage, RiderStage, TackRoom, CareStall, Counter];

    /// <summary>For cameras and lights of the world to leave out.</summary>
    public static readonly uint AllLayers = Layers.Mask(s_all);

    /// <summary>How many pictures all studios may take together in one frame.</summary>
    public static uint PicturesPerFrame => Quality.Current == 0 ? 1u : 2;

    /// <summary>So far apart that none sees another.</summary>
    public static Vector3 PlaceOf(string studio) => new(3000 + 200 * Array.IndexOf(s_all, studio), 0, 0);

    /// <summary>Everything at and below an object; what it puts on later belongs there, too.</summary>
    public static void Enter(SceneObject subject, string studio) => subject.MoveToLayer(Layers.Number(studio));
}

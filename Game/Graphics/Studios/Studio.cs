/// <summary>Defines the places where portraits and live views are rendered. They are outside the valley, on layers of their own.</summary>
static class Studio
{
    public const string
        Horses = "Horse studio", Riders = "Rider studio", Posters = "Poster studio", HorseStage = "Horse stage", RiderStage = "Rider stage",
        TackRoom = "Tack room", CareStall = "Care stall",
        Counter = "Store counter", Talk = "Conversation";
    static readonly string[] s_all = [Horses, Riders, Posters, HorseStage, RiderStage, TackRoom, CareStall, Counter, Talk];

    /// <summary>Cameras and lights of the valley exclude these layers.</summary>
    public static readonly uint AllLayers = Layers.Mask(s_all);

    /// <summary>The maximum number of pictures that all studios together render in one frame.</summary>
    public static uint PicturesPerFrame => Quality.Current == 0 ? 1u : 2;

    /// <summary>The studios are so far apart that none is visible in another.</summary>
    public static Vector3 PlaceOf(string studio) => new(3000 + 200 * Array.IndexOf(s_all, studio), 0, 0);

    /// <summary>Moves an object with its children to the layer of a studio. Children that are added later follow.</summary>
    public static void Enter(SceneObject subject, string studio) => subject.MoveToLayer(Layers.Number(studio));
}

using System.Text.Json;

/// <summary>The data of the valley: positions and purposes of everything in it. Headings are in degrees, positions in metres.</summary>
sealed record ValleyMap(
    Location[] Locations, NamedPlace[] Places, TrailLine[] Trails, Closure[] Closures, CourseGround[] Courses,
    HorseZone[] HorseZones, Vector3[] RoamPoints, AnimalSpot[] Animals, Vector3[][] BirdLoops,
    PickupSpot[] Pickups, IngredientSpot[] Ingredients, SoundSpot[] Sounds, WaterBox[] Waters, Vector3[] DeepRim,
    BorderWall[] Borders, StrangerSpot[] Strangers)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    static Task<ValleyMap>? s_current;

    /// <summary>The map from the loaded asset bundle.</summary>
    public static ValleyMap Current => Load().Result;

    /// <summary>Loads the map in the background.</summary>
    public static Task<ValleyMap> Load() => s_current ??= Begin(Bundle.Get<string>("Valley/Map"));
    static Task<ValleyMap> Begin(string text) => Beside.Ahead(() => Read(text));

    public static ValleyMap Read(string text) => JsonSerializer.Deserialize<ValleyMap>(text, s_json)!;
    public string Write() => JsonSerializer.Serialize(this, s_json);

    /// <summary>Where the first ride begins.</summary>
    public NamedPlace Start => Place("ranch_yard");

    public NamedPlace Place(string id) =>
        Array.Find(Places, place => place.Id == id) ?? throw new KeyNotFoundException($"There is no place \"{id}\" in the valley.");

    public ZoneId ZoneOf(string location) => new(Array.Find(Locations, one => one.Id == location)?.Bit ?? 0);

    [AtStart]
    static void Reset() => s_current = null;
}

using System.Text.Json;

/// <summary>What the game can ask about the dale: where things are and what they are for. Headings are in degrees, places in metres.</summary>
sealed record ValleyMap(
    Location[] Locations, NamedPlace[] Places, HorseZone[] HorseZones, PickupSpot[] Pickups, IngredientSpot[] Ingredients, AnimalSpot[] Animals,
    Vector3[][] BirdLoops, TrailLine[] Trails, RoamPoint[] RoamPoints, CourseGround[] Courses, Closure[] Closures, SoundSpot[] Sounds, WaterBox[] Waters,
    Vector3[] DeepRim)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    /// <summary>The map of the open valley bundle.</summary>
    public static ValleyMap Current => s_current ??= Read(Bundle.Get<string>("Valley/Map"));
    static ValleyMap? s_current;

    public static ValleyMap Read(string text) => JsonSerializer.Deserialize<ValleyMap>(text, s_json)!;
    public string Write() => JsonSerializer.Serialize(this, s_json);

    /// <summary>Where the very first ride begins.</summary>
    public NamedPlace Start => Place("ranch_yard");

    public NamedPlace Place(string id) => Array.Find(Places, place => place.Id == id) ?? throw new KeyNotFoundException($"There is no place \"{id}\" in the valley.");

    /// <summary>A spot belongs to the location whose centre is nearest.</summary>
    public Location LocationAt(Vector3 place)
    {
        var best = Locations[0];
        foreach (var location in Locations)
            if (Away(location, place) < Away(best, place)) best = location;
        return best;
    }

    static float Away(Location location, Vector3 place) =>
        (location.Centre.X - place.X) * (location.Centre.X - place.X) + (location.Centre.Z - place.Z) * (location.Centre.Z - place.Z);

    [AtStart]
    static void Reset() => s_current = null;
}

/// <summary>One of the seven locations; the bit stands for it wherever several are named at once.</summary>
sealed record Location(string Id, uint Bit, Vector3 Centre);

/// <summary>What a named place is for.</summary>
enum NamedPlaceKind { Interest, Travel }

/// <summary>A point of interest or a travel point, and where a rider looks who arrives there.</summary>
sealed record NamedPlace(string Id, NamedPlaceKind Kind, string Location, Vector3 Position, float Heading);

/// <summary>Ground for one wild horse, with several spots where it may be met.</summary>
sealed record HorseZone(string Id, string Location, Vector3 Centre, Vector3[] Cells);

/// <summary>Where something may lie to be picked up.</summary>
readonly record struct PickupSpot(string Location, Vector3 Position);

/// <summary>A plant that can be gathered from, again and again.</summary>
sealed record IngredientSpot(string Id, string Item, string Location, Vector3 Position);

/// <summary>Where animals appear: a group on its own spots, fish along a path.</summary>
sealed record AnimalSpot(string Location, string[] Animals, Vector3 Position, float Heading, Vector3[] Group, Vector3[] Path);

/// <summary>A trail, from end to end.</summary>
sealed record TrailLine(string Name, float HalfWidth, Vector3[] Points);

/// <summary>Where a horse may go next that has no plans; the links are numbers of other points.</summary>
sealed record RoamPoint(Vector3 Position, uint Locations, int[] Links);

/// <summary>What is ridden on a course.</summary>
enum CourseKind { Barrels, FlagChase, TimeTrial }

/// <summary>Ground that is kept free for a course: its middle and radius, or the line it follows.</summary>
sealed record CourseGround(string Id, CourseKind Kind, string Location, Vector3 Centre, float Radius, Vector3[] Line);

/// <summary>Where a trail enters a location, and is shut by a gate as long as that is closed.</summary>
sealed record Closure(string Location, Vector3 Position, float Heading);

/// <summary>A piece of river or lake; its upper side is the surface.</summary>
readonly record struct WaterBox(Vector3 Centre, Vector3 Size, float Heading);

/// <summary>Something that is heard from where it is.</summary>
readonly record struct SoundSpot(string Sound, Vector3 Position, float Radius);

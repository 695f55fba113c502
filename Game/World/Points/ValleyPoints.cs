/// <summary>Builds the points of interest, signposts and plants of the valley.</summary>
static class ValleyPoints
{
    /// <summary>Prefix for the models of signpost arms. They exist only for fast travel points where trails part.</summary>
    public const string Ways = "Ways ";

    /// <summary>The smallest and the largest distance between a point and the centre of its circle, in metres.</summary>
    const float LeastAside = 6, MostAside = 18;
    /// <summary>How many metres the radius of the circle is larger than that distance.</summary>
    const float BeyondPlace = 20;
    /// <summary>Distances in metres from which the player can use something; one metre is added for the player.</summary>
    const float PointReach = 9, PlantReach = 4;
    /// <summary>
    /// People can be talked to from afar, so that there is time to read the button at a canter: five seconds. From further away, the
    /// conversation could begin with the horse behind the next fence.
    /// </summary>
    const float TalkReach = 16;
    /// <summary>At the gate, the first ride halts within this distance, before the horse stands between the posts.</summary>
    const float GateReach = 16;
    /// <summary>Horses can walk into clover and other low beds, but not into the other plants.</summary>
    const float BedReach = 2.5f;
    const string FirstPoint = "lunessas_gate", Cupboard = "door_oak", Cart = "swap_cart";
    const float ButtonHeight = 2.1f, SignHeight = 3.4f;

    static readonly Vector3 s_glintOfPoint = new(1.4f, 0.9f, 1.4f), s_glintOfSign = new(0.5f, 0.7f, 0.5f),
        s_glintOfPlant = new(1.1f, 0.6f, 1.1f);

    /// <summary>Places where people wait and nothing is hidden that the player has to search for.</summary>
    static readonly HashSet<string> s_meetings =
    [
        "old_orchard", "long_trough", "race_board", "crooked_bell", "ford_stone", "quiet_ring", Cart, "wrong_statue", "toll_bridge",
        "grumbling_gap", "dry_basin", "the_ashgrove",
    ];

    /// <summary>Carved stones hum with a note of their own as soon as the story has reached them.</summary>
    static readonly Dictionary<string, string> s_hums = new()
    {
        ["gatepost_stone"] = "HumGatepost", ["doorstep_stone"] = "HumDoorstep", ["moss_stone"] = "HumMoss", ["ford_stone"] = "HumFord",
        ["heron_stone"] = "HumHeron", ["lantern_stone"] = "HumLantern", ["last_stone"] = "HumLast",
    };

    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var place in map.Places)
            if (place.Kind == NamedPlaceKind.Interest) yield return Interest(place);
        foreach (var plants in map.Ingredients.GroupBy(plant => plant.Item)) yield return Group(map, [.. plants]);
    }

    /// <summary>Builds a fast travel point with its signpost, which the player must visit to unlock it.</summary>
    public static SceneObject Travel(NamedPlace place, ZoneId zone)
    {
        var arrival = new SceneObject(place.Id, place.Position, Angles.Yaw(place.Heading));
        PointOfInterest? point = null;
        if (place != ValleyMap.Current.Start)
        {
            var sign = Props.Build($"Waymark {place.Id}");
            sign.Transform.LocalPosition = place.Sign;
            sign.Transform.LocalRotation = Angles.Yaw(Angles.Heading(place.Position - place.Sign));
            point = Build(place.Id, Button(SignHeight), PointReach, Glint.Build(new(0, 2.2f, 0), s_glintOfSign));
            var ways = Array.Exists(Props.Kinds, kind => kind.Name == Ways + place.Id) ? Props.Build(Ways + place.Id) : null;
            if (ways != null) ways.Transform.LocalPosition = place.Sign;
            arrival.Add(new SceneObject("Signpost") { sign, ways, Point(place.Id, place.Sign, point) });
            // The arms point to fixed directions, so they must not be rotated with the arrival direction.
            arrival.Transform[0].Place(default, Quaternion.Identity);
        }
        arrival.Add(new FastTravelPoint { ID = place.Id, ZoneId = zone, PointOfInterest = point });
        return arrival;
    }

    static SceneObject Interest(NamedPlace place)
    {
        var hum = s_hums.TryGetValue(place.Id, out string? sound) && GameSounds.Find(sound) is { } found
            ? new EnvironmentalAudioEmitter { AudioEvent = found, OverrideMaxDistance = found.Far } : null;
        float reach = s_meetings.Contains(place.Id) ? TalkReach : place.Id == FirstPoint ? GateReach : PointReach;
        var point = Build(place.Id, Button(ButtonHeight), reach, Glint.Build(new(0, 1.1f, 0), s_glintOfPoint), hum);
        var thing = Point(place.Id, place.Position, point);
        thing.Add(new TalkGuests(point));
        if (place.Id == Cart) thing.Add(new SceneObject("Keeper") { new CartKeeper() });
        return thing;
    }

    /// <summary>
    /// Builds a point. The centre of its circle is offset in another direction for each point; the angles are distributed by the golden
    /// angle.
    /// </summary>
    static PointOfInterest Build(string id, SceneObject button, float reach, SceneObject? glint, EnvironmentalAudioEmitter? sound = null)
    {
        int number = id.Sum(letter => letter);
        var aside = Vector3.Transform(new(0, 0, LeastAside + number % 9 * (MostAside - LeastAside) / 8), Angles.Yaw(number * 137.5f));
        var use = new Interactable { ButtonPosition = button.Transform, InteractionRadius = reach };
        var interaction = new SceneObject("Interaction", active: false) { use, button, glint };
        var middle = new SceneObject("Middle of the circle", aside).Transform;
        var point = id == FirstPoint ? new LunessasIntroPOI(id, interaction, middle) { WayfindableComponent = new() { ShowArrow = true } }
            : new PointOfInterest(id, interaction, middle);
        (point.ExtraUncertaintyRadius, point.AudioEmitter) = (BeyondPlace, sound);
        return point;
    }

    static SceneObject Button(float height) => new("Button", new(0, height, 0));

    static SceneObject Point(string id, Vector3 position, PointOfInterest point) => new(id, position)
    {
        point, point.AudioEmitter, point.Interaction, point.UncertaintyOffset.Owner, (point as LunessasIntroPOI)?.WayfindableComponent,
        id == Cupboard ? new DeedTreePOI(GameSounds.Find(GameSounds.DoorOpen)) : null,
    };

    /// <summary>Builds all plants of a kind, with a common indicator at their centre.</summary>
    static SceneObject Group(ValleyMap map, IngredientSpot[] spots)
    {
        var plants = new List<CooldownIngredientLocation>();
        var middle = spots.Aggregate(Vector3.Zero, static (sum, spot) => sum + spot.Position) / spots.Length;
        var group = new SceneObject(spots[0].Item, middle);
        foreach (var spot in spots)
        {
            group.Add(Plant(map, spot, spot.Position - middle, out var plant));
            plants.Add(plant);
        }
        group.Add(new CooldownIngredientLocationGroup { CooldownLocations = plants });
        return group;
    }

    static SceneObject Plant(ValleyMap map, IngredientSpot spot, Vector3 position, out CooldownIngredientLocation plant)
    {
        string bed = $"Bed {spot.Item}";
        bool hasBed = Array.Exists(Props.Kinds, kind => kind.Name == bed);
        var point = Build(spot.Id, Button(ButtonHeight), hasBed ? BedReach : PlantReach, glint: null);
        var fruit = Props.Build($"Ripe {spot.Item}");
        fruit.Transform.LocalRotation = Angles.Yaw(spot.Heading);
        fruit.Transform.LocalScale = new(spot.Scale);
        var ripe = new SceneObject("Ripe", active: false) { fruit, Glint.Build(new(0, 1, 0), s_glintOfPlant) };
        plant = new()
        {
            Poi = point, Interactable = point.Interaction.Get<Interactable>()!, InteractionRoot = point.Interaction,
            ReadyToCollectRoot = ripe, Fruit = fruit.Get<DetailLevels>()!,
            IngredientItemID = spot.Item, CooldownID = spot.Id, ZoneId = map.ZoneOf(spot.Location),
        };
        var thing = Point(spot.Id, position, point);
        thing.Add(ripe);
        if (hasBed)
        {
            var leaves = Props.Build(bed);
            (leaves.Transform.LocalRotation, leaves.Transform.LocalScale) = (fruit.Transform.LocalRotation, fruit.Transform.LocalScale);
            thing.Add(leaves);
        }
        thing.Add(plant);
        return thing;
    }
}

/// <summary>Puts the points of interest and the plants into the valley.</summary>
static class ValleyPoints
{
    /// <summary>Metres: how far the middle of a point's circle lies from it, and how much larger the circle is.</summary>
    const float LeastAside = 6, MostAside = 14, BeyondPlace = 20;
    /// <summary>Metres from the rider to a plant that he can pick from; he himself reaches one of them.</summary>
    const float PlantReach = 4;
    const float ButtonHeight = 2.2f;

    public static IEnumerable<SceneObject> All(ValleyMap map)
    {
        foreach (var place in map.Places)
            if (place.Kind == NamedPlaceKind.Interest) yield return Point(place.Id, place.Position, Build(place.Id, new()));
        foreach (var plants in map.Ingredients.GroupBy(plant => plant.Item)) yield return Group(map, [.. plants]);
    }

    /// <summary>The circle lies as differently around each point as leaves around a stem.</summary>
    static PointOfInterest Build(string id, Interactable use)
    {
        int number = id.Sum(letter => letter);
        var aside = Vector3.Transform(new(0, 0, LeastAside + number % 9 * (MostAside - LeastAside) / 8), Angles.Yaw(number * 137.5f));
        var interaction = new SceneObject("Interaction", active: false) { use };
        var middle = new SceneObject("Middle of the circle", aside);
        return new()
        {
            PointOfInterestID = id, Interaction = interaction, UncertaintyOffset = middle.Transform, ExtraUncertaintyRadius = BeyondPlace,
        };
    }

    static SceneObject Point(string id, Vector3 position, PointOfInterest point) => new(id, position)
    {
        point, point.Interaction, point.UncertaintyOffset.Owner,
    };

    /// <summary>One sign on the maps for all plants of a kind, in their middle.</summary>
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
        var button = new SceneObject("Button", new(0, ButtonHeight, 0));
        var use = new Interactable { InteractionRadius = PlantReach, ButtonPosition = button.Transform };
        var point = Build(spot.Id, use);
        var ripe = new SceneObject("Ripe", active: false);
        plant = new()
        {
            Poi = point, Interactable = use, InteractionRoot = point.Interaction, ReadyToCollectRoot = ripe,
            IngredientItemID = spot.Item, CooldownID = spot.Id, ZoneId = map.ZoneOf(spot.Location),
        };
        var thing = Point(spot.Id, position, point);
        thing.Add([button, ripe]);
        thing.Add(plant);
        return thing;
    }
}

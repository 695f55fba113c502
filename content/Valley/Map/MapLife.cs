namespace Content.Valley;

/// <summary>Plants to gather from, animals, and sounds.</summary>
sealed partial class MapMaker
{
    static readonly (string Item, string Location, Thing[] Plants)[] s_gathered =
    [
        ("apple", "ashgrove_ranch", [Things.RedApple, Things.GoldApple]), ("clover", "lark_meadow", []),
        ("mint", "littlebell", [Things.Mint]),
        ("raspberry_leaf", "hushwood", [Things.Raspberry]), ("willow_bark", "heron_water", [Things.Willow, Things.SmallWillow]),
        ("rosehip", "lantern_hills", [Things.Rosehip]), ("thyme", "the_grumbles", [Things.Thyme, Things.Heather]),
    ];

    /// <summary>Everything that grows again after it was gathered.</summary>
    public static IEnumerable<string> Gathered => s_gathered.Select(kind => kind.Item);

    /// <summary>Who lives where, and how many come together.</summary>
    static readonly (string Location, string[] Animals, int Group)[] s_residents =
    [
        ("ashgrove_ranch", ["rabbit"], 3), ("ashgrove_ranch", ["swallow"], 5), ("lark_meadow", ["lark"], 1),
        ("lark_meadow", ["butterfly"], 4), ("lark_meadow", ["rabbit"], 4),
        ("littlebell", ["sparrow"], 6), ("littlebell", ["raccoon"], 1), ("hushwood", ["deer"], 3), ("hushwood", ["fox"], 1),
        ("hushwood", ["owl"], 1),
        ("heron_water", ["heron"], 1), ("heron_water", ["duck"], 5), ("heron_water", ["blue_butterfly"], 4),
        ("lantern_hills", ["rabbit"], 3),
        ("lantern_hills", ["fox"], 1), ("lantern_hills", ["kite"], 2), ("the_grumbles", ["deer"], 2), ("the_grumbles", ["eagle"], 1),
    ];

    /// <summary>Four of every plant, near enough to each other for one sign on the map.</summary>
    IngredientSpot[] Ingredients() =>
        [.. s_gathered.SelectMany(kind => Patch(Grown(kind.Location, kind.Plants)).Select((spot, i) =>
            new IngredientSpot($"{kind.Item}_{i + 1}", kind.Item, kind.Location, Outside(spot), spot.Heading, spot.Scale)))];

    /// <summary>What hangs over its own foot is gathered beside it, where riders pass.</summary>
    Vector3 Outside(ThingSpot spot)
    {
        const float Hanging = 4.7f;
        if (Crowd.ThingAt(spot) != Things.Willow && Crowd.ThingAt(spot) != Things.SmallWillow) return spot.Place;
        var sides = Enumerable.Range(0, 24).Select(i =>
            spot.Place + Vector3.Transform(new(0, 0, Hanging * spot.Scale), Angles.Yaw(i * 15)));
        var best = sides.Where(side => IsCalm(side.X, side.Z, 1)).DefaultIfEmpty(spot.Place)
            .MinBy(side => MathF.Abs(m_land.TrailDistance(side.X, side.Z) - 3.5f));
        return Stand(best.X, best.Z);
    }

    /// <summary>Those that a rider can get to, the handiest first.</summary>
    ThingSpot[] Grown(string location, Thing[] plants)
    {
        var spots = plants.Length == 0 ? Meadow(location).Select(place => new ThingSpot(0, place, 0, 1, 0))
            : m_crowd.Spots.Where(spot => plants.Contains(Crowd.ThingAt(spot)));
        return [.. spots.Where(spot => Places.LocationAt(spot.Place.X, spot.Place.Z).Id == location && HasAccess(spot.Place))
            .OrderBy(spot => m_land.TrailDistance(spot.Place.X, spot.Place.Z))];
    }

    /// <summary>Around the first plant that has three others beside it, as far apart as that allows.</summary>
    static IReadOnlyList<ThingSpot> Patch(ThingSpot[] grown)
    {
        const int Each = 4;
        const float Reach = IngredientSpot.FarthestFromMiddle - 6;
        foreach (float apart in (ReadOnlySpan<float>)[16, 11, 7, 4])
            foreach (var first in grown)
            {
                var patch = new List<ThingSpot> { first };
                foreach (var other in grown)
                    if (patch.Count < Each && Vector3.Distance(first.Place, other.Place) < Reach
                        && patch.TrueForAll(spot => Vector3.Distance(spot.Place, other.Place) > apart)) patch.Add(other);
                if (patch.Count == Each) return patch;
            }
        return [];
    }

    /// <summary>A horse can come close enough for its rider to reach down.</summary>
    bool HasAccess(Vector3 place)
    {
        for (int i = 0; i < 8; i++)
            if (m_ridable.Reaches(place.X + MathF.Cos(i * 0.785f) * 3, place.Z + MathF.Sin(i * 0.785f) * 3)) return true;
        return false;
    }

    IEnumerable<Vector3> Meadow(string location)
    {
        var centre = Places.Named(location);
        for (int i = 20; i < 400; i++)
        {
            float x = centre.X + MathF.Cos(i * 2.4f) * MathF.Sqrt(i) * 6, z = centre.Z + MathF.Sin(i * 2.4f) * MathF.Sqrt(i) * 6;
            if (m_land.TrailDistance(x, z) > 4 && IsCalm(x, z, 1.5f)) yield return Stand(x, z);
        }
    }

    AnimalSpot[] Animals()
    {
        var spots = new List<AnimalSpot>();
        foreach (var (location, animals, group) in s_residents)
        {
            int count = 0;
            var centre = Places.Named(location);
            for (int i = 0; i < 1200 && count < 4; i++)
            {
                float away = 12 + MathF.Sqrt(i) * 4.2f, turn = i * 2.4f + group + spots.Count, x = centre.X + MathF.Cos(turn) * away,
                    z = centre.Z + MathF.Sin(turn) * away;
                if (Places.LocationAt(x, z) != centre || !IsHome(animals[0], x, z)) continue;
                var place = Home(animals[0], x, z);
                if (spots.Any(spot => Vector3.Distance(spot.Position, place) < 28)) continue;
                spots.Add(new(location, animals, place, turn * 57 % 360, Group(place, group, animals[0]), []));
                count++;
            }
        }
        for (int i = 0; i < 4; i++) spots.Add(Fish(i));
        return [.. spots];
    }

    bool IsHome(string animal, float x, float z) => animal switch
    {
        "duck" => m_land.DepthAt(x, z) is > 0.4f and < 1.6f,
        "heron" => m_land.DepthAt(x, z) is > 0.1f and < 0.4f,
        "blue_butterfly" => m_land.ShoreDistance(x, z) is > 1 and < 14 && m_ridable.Reaches(x, z),
        "deer" or "fox" or "owl" => m_land.TrailDistance(x, z) > 9 && m_ridable.Reaches(x, z, 2),
        "raccoon" or "sparrow" => Plan.Village.Outside(x, z) < 8 && m_ridable.Reaches(x, z),
        _ => m_land.TrailDistance(x, z) > 5 && IsCalm(x, z, 2),
    };

    Vector3 Home(string animal, float x, float z) => animal == "duck" ? new(x, Plan.LakeLevel, z) : Stand(x, z);

    Vector3[] Group(Vector3 place, int count, string animal)
    {
        var group = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            float away = 1.1f * MathF.Sqrt(i), x = place.X + MathF.Cos(i * 2.4f) * away, z = place.Z + MathF.Sin(i * 2.4f) * away;
            group[i] = Home(animal, x, z);
        }
        return group;
    }

    /// <summary>Fish swim in rounds of their own, a little below the surface.</summary>
    AnimalSpot Fish(int number)
    {
        Vector2 centre = number switch { 0 => new(-222, -322), 1 => new(-300, -262), 2 => new(-268, -392), _ => new(-360, -330) };
        var path = new Vector3[12];
        for (int i = 0; i < path.Length; i++)
        {
            float turn = i * MathF.Tau / path.Length, away = 11 + 4 * MathF.Sin(turn * 3 + number);
            float x = centre.X + MathF.Cos(turn) * away, z = centre.Y + MathF.Sin(turn) * away * 0.7f;
            path[i] = new(x, MathF.Max(Plan.LakeLevel - 0.45f, m_land.HeightAt(x, z) + 0.15f), z);
        }
        return new("heron_water", ["fish"], path[0], 0, [path[0], path[3], path[6], path[9]], path);
    }

    /// <summary>Rounds for birds that have taken off, each above another part of the dale.</summary>
    Vector3[][] BirdLoops()
    {
        (Vector2 Centre, float Wide, float Long, float High)[] loops = [(new(60, -60), 70, 45, 16), (new(-250, -280), 85, 60, 14),
        (new(-210, 120), 60, 60, 24), (new(280, -290), 80, 60, 30)];
        return [.. loops.Select(loop => Enumerable.Range(0, 14).Select(i =>
        {
            float turn = i * MathF.Tau / 14, x = loop.Centre.X + MathF.Cos(turn) * loop.Wide, z = loop.Centre.Y
                + MathF.Sin(turn) * loop.Long;
            return new Vector3(x, MathF.Max(m_land.HeightAt(x, z), m_land.WaterAt(x, z)) + loop.High + 4 * MathF.Sin(turn * 2), z);
        }).ToArray())];
    }

    /// <summary>What is heard from where it is. The river finds its own place, and each location has its own air besides.</summary>
    SoundSpot[] Sounds()
    {
        var sounds = new List<SoundSpot>();
        foreach (var (sound, place, radius) in new[]
        {
            ("Ford", "ford_stone", 45f), ("Ford", "upper_ford", 40f), ("Bell", "crooked_bell", 140f), ("Fountain", "wrong_statue", 26f),
            ("Hinge", "orchard_gate", 14f), ("Hinge", "lunessas_gate", 16f),
            ("Chewing", "long_trough", 14f), ("Frogs", "reed_bay", 45f), ("Lapping", "heron_beach", 35f), ("Lapping", "wishing_boat", 35f),
            ("Echo", "echo_hollow", 40f), ("Grumble", "grumbling_gap", 45f),
            ("Summit", "lantern_top", 90f), ("Crickets", "kite_field", 60f), ("Twig", "deep_pines", 40f),
        })
            sounds.Add(new(sound, Stand(Places.Named(place).X, Places.Named(place).Z), radius));
        return [.. sounds];
    }
}

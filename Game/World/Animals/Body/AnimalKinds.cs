/// <summary>The movements of all kinds of animals in the valley. Speeds are in metres per second, strides in seconds.</summary>
static class AnimalKinds
{
    static readonly AnimalGait
        s_birdHop = new(0.5f, 0.26f, 0.5f, [0, 0, 0, 0]) { Lift = 0, Bob = 0.2f, Leaps = true, Flick = 20 },
        s_deerWalk = new(1.1f, 0.95f, 0.62f, [0.75f, 0.25f, 0.5f, 0]) { Lift = 9, Nod = 4, Bob = 1 },
        s_deerTrot = new(3.4f, 0.58f, 0.38f, [0, 0.5f, 0.5f, 0]) { Lift = 14, Bob = 2 },
        s_deerGallop = new(12, 0.46f, 0.15f, [0.6f, 0.5f, 0, 0.1f]) { Lift = 18, Rock = 7, Arch = 12, HindAhead = 12 };

    static readonly AnimalHabits
        s_deer = new(AnimalMovement.Walks, s_deerWalk, s_deerTrot, s_deerGallop),
        s_songbird = new(AnimalMovement.Flies, s_birdHop)
        {
            Beats = 16, Cruise = 7, Glide = 0.3f, FlyingNeck = new(14, 10, -14), FlyingFeet = new(0, 3, -2),
            Feeds = 0.45f, Preens = 0.15f,
        },
        s_hunter = new(AnimalMovement.Flies, s_birdHop with { Stride = 0.5f, Speed = 0.3f, Lift = 2 })
        {
            Beats = 2.6f, Cruise = 9, Glide = 0.8f, FlyingNeck = new(34, 20, -44), FlyingFeet = new(-1, 7.5f, -10),
            Feeds = 0, Preens = 0.25f,
        };

    public static AnimalHabits Of(string animalID) => animalID switch
    {
        "rabbit" => new(AnimalMovement.Walks,
            new(0.45f, 0.5f, 0.44f, [0, 0.06f, 0.46f, 0.46f]) { Lift = 2, Rock = 8, Arch = 12, HindAhead = 3 },
            new(7, 0.27f, 0.08f, [0, 0.1f, 0.42f, 0.42f]) { Lift = 4, Rock = 11, Arch = 26, HindAhead = 5 })
        {
            SitsUp = true, Feeds = 0.65f,
        },
        "fox" => new(AnimalMovement.Walks,
            new(0.8f, 0.58f, 0.62f, [0.75f, 0.25f, 0.5f, 0]) { Nod = 2, Registers = true },
            new(2.1f, 0.34f, 0.38f, [0, 0.5f, 0.5f, 0]) { Lift = 5, Bob = 1, Registers = true },
            new(9, 0.33f, 0.12f, [0.58f, 0.5f, 0, 0.1f]) { Lift = 7, Rock = 8, Arch = 16, HindAhead = 6 }) { Feeds = 0.25f },
        "raccoon" => new(AnimalMovement.Walks,
            new(0.45f, 0.65f, 0.63f, [0.68f, 0.18f, 0.5f, 0]) { Lift = 2.5f, Waddle = 4, Nod = 2 },
            new(3, 0.36f, 0.19f, [0.62f, 0.5f, 0, 0.12f]) { Lift = 5, Rock = 8, Arch = 14, HindAhead = 4 }) { Feeds = 0.5f },
        "doe" or "stag" => s_deer,
        "duck" => new(AnimalMovement.Flies,
            new AnimalGait(0.25f, 0.5f, 0.62f, [0, 0, 0, 0.5f]) { Lift = 2, Waddle = 9, Bob = 0.3f, Flick = 30 })
        {
            Beats = 8.5f, Cruise = 16, FlyingNeck = new(42, 22, -50), FlyingFeet = new(0, 6, -6), Floats = true,
            Feeds = 0.2f, Preens = 0.25f,
        },
        "heron" => new(AnimalMovement.Flies, new AnimalGait(0.35f, 1.6f, 0.7f, [0, 0, 0, 0.5f]) { Lift = 11, Nod = 6, Flick = 30 })
        {
            Beats = 2.2f, Cruise = 9, Glide = 0.15f, FlyingNeck = new(-60, 95, -25), FlyingFeet = new(0, 30, -38),
            Feeds = 0.1f, Preens = 0.15f,
        },
        "kite" => s_hunter,
        "eagle" => s_hunter with { Beats = 2.2f, Glide = 0.85f },
        "owl" => s_hunter with
        {
            Beats = 3.4f, Cruise = 7, Glide = 0.4f, FlyingNeck = new(20, 10, -26), FlyingFeet = new(0, 5, -8),
            Perches = true, Preens = 0.1f,
        },
        "swallow" => s_songbird with { Beats = 9, Cruise = 9, Glide = 0.5f },
        "fish" => new(AnimalMovement.Swims) { Beats = 2.6f, Cruise = 0.6f },
        _ => s_songbird,
    };
}

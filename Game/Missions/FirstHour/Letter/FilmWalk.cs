using HorseMotion;

/// <summary>Lets a horse come along a trail, so that it stands at a certain place at a certain moment of the film.</summary>
sealed class FilmWalk : Component
{
    /// <summary>Metres a second, and seconds in which it comes to a stand.</summary>
    const float Pace = 1.35f, Slows = 1.3f;
    /// <summary>Seconds before the halt from which its hooves are near enough to be heard.</summary>
    const float Heard = 15;
    static readonly NameId s_speed = "Speed";

    public required Director Director { get; init; }
    public required Horse3DInstance Horse { get; init; }
    public required Spline Way { get; init; }
    /// <summary>Metres along the way.</summary>
    public required float End { get; init; }
    public required float Halts { get; init; }

    float Left => MathF.Max(Halts - (float)Director.Time, 0);

    protected override void OnEnable()
    {
        Horse.Figure.Owner.Get<HorseSteps>()!.Struck += OnStruck;
        Go();
    }

    protected override void OnDisable()
    {
        if (Horse && Horse.Figure) Horse.Figure.Owner.Get<HorseSteps>()!.Struck -= OnStruck;
    }

    protected override void OnUpdate() => Go();

    void Go()
    {
        float share = MathF.Min(Left / Slows, 1);
        // With an even braking it needs half the way for the last seconds.
        float metres = Left < Slows ? Pace * Left * share / 2 : Pace * (Left - Slows / 2);
        float at = (End - metres) / Way.Length;
        var (place, ahead) = (Way.Point(at), Way.Tangent(at) with { Y = 0 });
        Transform.Place(LetterFilm.On(place.X, place.Z), Angles.Look(ahead));
        Horse.Animator!.Put(s_speed, Pace * share);
    }

    void OnStruck(Hoof hoof, Vector3 place)
    {
        if (Left < Heard) FilmSounds.Play(GameSounds.Hoof, ("Surface", "Dirt"), ("Speed", "Trot"), ("Pace", Pace * (1 - Left / Heard)));
    }
}

using HorseMotion;

/// <summary>Moves a horse along a trail so that it stops at a given place at a given time of the film.</summary>
sealed class FilmWalk : Component
{
    const float MetresPerSecond = 1.35f, SecondsToStop = 1.3f;
    /// <summary>The hooves are audible from this many seconds before the horse stops.</summary>
    const float Heard = 15;
    static readonly NameId s_speed = "Speed";

    public required Director Director { get; init; }
    public required Horse3DInstance Horse { get; init; }
    public required Spline Way { get; init; }
    /// <summary>The end of the walk, in metres along the trail.</summary>
    public required float End { get; init; }
    public required float Halts { get; init; }

    float Left => MathF.Max(Halts - (float)Director.Time, 0);

    protected override void OnEnable()
    {
        Horse.Figure.Owner.Get<HorseSteps>()!.Struck += OnStruck;
        MoveAlong();
    }

    protected override void OnDisable()
    {
        if (Horse && Horse.Figure) Horse.Figure.Owner.Get<HorseSteps>()!.Struck -= OnStruck;
    }

    protected override void OnUpdate() => MoveAlong();

    void MoveAlong()
    {
        float share = MathF.Min(Left / SecondsToStop, 1);
        // With constant braking, the horse covers half of the usual distance while it slows down.
        float metres = Left < SecondsToStop ? MetresPerSecond * Left * share / 2 : MetresPerSecond * (Left - SecondsToStop / 2);
        float at = (End - metres) / Way.Length;
        var (place, ahead) = (Way.Point(at), Way.Tangent(at) with { Y = 0 });
        Transform.Place(LetterFilm.On(place.X, place.Z), Angles.Look(ahead));
        Horse.Animator!.SetValue(s_speed, MetresPerSecond * share);
    }

    void OnStruck(Hoof hoof, Vector3 place)
    {
        if (Left < Heard)
            FilmSounds.Play(GameSounds.Hoof, ("Surface", "Dirt"), ("Speed", "Trot"), ("Pace", MetresPerSecond * (1 - Left / Heard)));
    }
}

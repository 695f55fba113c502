/// <summary>Lets a horse come along a trail, so that it stands at a certain place at a certain moment of the film.</summary>
sealed class FilmWalk : Component
{
    /// <summary>Metres a second, and seconds in which it comes to a stand.</summary>
    const float Pace = 1.35f, Slows = 1.3f;
    static readonly NameId s_speed = "Speed";

    public required Director Director { get; init; }
    public required Animator Animator { get; init; }
    public required Spline Way { get; init; }
    /// <summary>Metres along the way.</summary>
    public required float End { get; init; }
    public required float Halts { get; init; }

    protected override void OnEnable() => Go();
    protected override void OnUpdate() => Go();

    void Go()
    {
        float left = MathF.Max(Halts - (float)Director.Time, 0), share = MathF.Min(left / Slows, 1);
        // With an even braking it needs half the way for the last seconds.
        float metres = left < Slows ? Pace * left * share / 2 : Pace * (left - Slows / 2);
        float at = (End - metres) / Way.Length;
        var ahead = Way.Tangent(at) with { Y = 0 };
        var place = Way.Point(at);
        Transform.Place(LetterFilm.On(place.X, place.Z), Angles.Look(ahead));
        Animator.Put(s_speed, Pace * share);
    }
}

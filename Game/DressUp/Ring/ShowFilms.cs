using RiderMotion;

/// <summary>
/// Builds the films after submitting an outfit: the horse trots in and bows its head, the rider turns and waves, or the rider leads the
/// horse in, and both greet the jury. Each ends when the picture is taken.
/// </summary>
static class ShowFilms
{
    const string Horse = "Horse", Rider = "Rider", Eye = "Eye";

    // In metres per second.
    const float SlowTrot = 3.1f, LedWalk = 1.25f;
    const float SecondsToStop = 1.1f;
    const float ArrivalTime = 3.4f, BowTime = 3.6f;
    const float DegreesPerMetre = 6, MostDegrees = 34;
    const float TurnTime = 0.9f, SecondsOfTurn = 1.1f;

    /// <summary>Connects everything that a film moves.</summary>
    public static Director Direct(ShowRing ring, Timeline film) => new()
    {
        Timeline = film, [Horse] = ring.Horse.Transform, [Rider] = ring.Rider.Transform, [Eye] = ring.Camera,
    };

    public static Timeline Of(DressUpCompType type, ShowRing ring) => type switch
    {
        DressUpCompType.HorseOnly => HorseAlone(ring),
        DressUpCompType.AvatarOnly => RiderAlone(ring),
        _ => Both(ring),
    };

    static Timeline HorseAlone(ShowRing ring) => new(6.2f)
    {
        ComeIn(Horse, SlowTrot, ShowRing.HorsePlace), Nearer(ring, DressUpCompType.HorseOnly, 1.4f),
        new CallTrack("Acts") { { BowTime, () => ring.Horse.Animator?.Fire("Bow") } },
    };

    static Timeline RiderAlone(ShowRing ring) => new(5.2f)
    {
        Nearer(ring, DressUpCompType.AvatarOnly, 0.7f),
        new PlaceTrack(Rider)
        {
            { 0, ring.RiderPlace, Angles.Yaw(118) }, { TurnTime, ring.RiderPlace, Angles.Yaw(118) },
            { TurnTime + SecondsOfTurn / 2, ring.RiderPlace, Angles.Yaw(62) },
            { TurnTime + SecondsOfTurn, ring.RiderPlace, Angles.Yaw(ShowRing.RiderTurn) },
        },
        new CallTrack("Acts") { { TurnTime + SecondsOfTurn * 0.7, () => Greet(ring, Gesture.Wave, 2.6f) } },
    };

    static Timeline Both(ShowRing ring) => new(6.8f)
    {
        ComeIn(Horse, LedWalk, ShowRing.HorsePlace), Lead(ring), Nearer(ring, DressUpCompType.HorseAndAvatar, 1.4f),
        new CallTrack("Acts")
        {
            { ArrivalTime + 0.4, () => Greet(ring, Gesture.Wave, 2.8f) }, { ArrivalTime + 0.7, () => ring.Horse.Animator?.Fire("Bow") },
        },
    };

    /// <summary>Shows the whole ring first, then the rider and the horse.</summary>
    static CameraTrack Nearer(ShowRing ring, DressUpCompType type, float start)
    {
        var (far, near) = ring.ViewsOf(type);
        return new(Eye) { { 0, far }, { start, near, 2.2f } };
    }

    static void Greet(ShowRing ring, Gesture gesture, float seconds) => ring.Rider.Owner.Get<AvatarGestures>()!.Play(gesture, seconds);

    /// <summary>The rider walks in front of the horse, and turns to the jury when both have stopped.</summary>
    static PlaceTrack Lead(ShowRing ring)
    {
        var track = ComeIn(Rider, LedWalk, ring.RiderPlace);
        track.Add(ArrivalTime + 1, ring.RiderPlace, Angles.Yaw(ShowRing.RiderTurn));
        return track;
    }

    /// <summary>Comes in along the far rope and turns in a wide curve to the middle.</summary>
    /// <param name="end">The place of the horse, or one in front of it.</param>
    static PlaceTrack ComeIn(string who, float speed, Vector3 end)
    {
        const int steps = 40;
        float ahead = Vector3.Distance(end, ShowRing.HorsePlace);
        var (track, place, gone) = (new PlaceTrack(who), end, -ahead);
        track.Add(ArrivalTime + 0.1, place, Angles.Yaw(ShowRing.HorseTurn));
        // Computed backwards from the end, because the horse must stop exactly there.
        for (int i = steps; i >= 0; i--)
        {
            float time = ArrivalTime * i / steps, left = Left(time, speed) - ahead;
            float turn = ShowRing.HorseTurn + Math.Clamp(left * DegreesPerMetre, 0, MostDegrees);
            place -= Vector3.Transform(Vector3.UnitZ, Angles.Yaw(turn)) * (left - gone);
            gone = left;
            track.Add(time, place, Angles.Yaw(turn));
        }
        return track;
    }

    /// <summary>The remaining distance in metres: constant speed first, then braking.</summary>
    static float Left(float time, float speed)
    {
        float rest = ArrivalTime - time;
        return rest < SecondsToStop ? speed * rest * rest / (2 * SecondsToStop) : speed * (rest - SecondsToStop / 2);
    }
}

using RiderMotion;

/// <summary>
/// Builds the films after submitting an outfit: the horse trots in and bows its head, the rider turns and waves, or the rider leads the horse
/// in, and both greet the jury. Each ends when the picture is taken.
/// </summary>
static class ShowFilms
{
    const string Horse = "Horse", Rider = "Rider", Eye = "Eye";

    /// <summary>The speed of a slow trot, in metres per second.</summary>
    const float Trot = 3.1f;
    /// <summary>The speed of a led horse, in metres per second.</summary>
    const float Walk = 1.25f;
    /// <summary>How many seconds the horse needs to stop.</summary>
    const float Halting = 1.1f;
    const float Coming = 3.4f, Bows = 3.6f;
    /// <summary>How many degrees the path turns per metre.</summary>
    const float Bend = 6;
    /// <summary>How many degrees the path turns in total.</summary>
    const float Widest = 34;
    const float TurnsAt = 0.9f, Turning = 1.1f;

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
        ComeIn(Horse, Trot, ShowRing.HorsePlace), Nearer(ring, DressUpCompType.HorseOnly, 1.4f),
        new CallTrack("Acts") { { Bows, () => ring.Horse.Animator?.Fire("Bow") } },
    };

    static Timeline RiderAlone(ShowRing ring) => new(5.2f)
    {
        Nearer(ring, DressUpCompType.AvatarOnly, 0.7f),
        new PlaceTrack(Rider)
        {
            { 0, ring.RiderPlace, Angles.Yaw(118) }, { TurnsAt, ring.RiderPlace, Angles.Yaw(118) },
            { TurnsAt + Turning / 2, ring.RiderPlace, Angles.Yaw(62) },
            { TurnsAt + Turning, ring.RiderPlace, Angles.Yaw(ShowRing.RiderTurn) },
        },
        new CallTrack("Acts") { { TurnsAt + Turning * 0.7, () => Greet(ring, Gesture.Wave, 2.6f) } },
    };

    static Timeline Both(ShowRing ring) => new(6.8f)
    {
        ComeIn(Horse, Walk, ShowRing.HorsePlace), Lead(ring), Nearer(ring, DressUpCompType.HorseAndAvatar, 1.4f),
        new CallTrack("Acts")
        {
            { Coming + 0.4, () => Greet(ring, Gesture.Wave, 2.8f) }, { Coming + 0.7, () => ring.Horse.Animator?.Fire("Bow") },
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
        var track = ComeIn(Rider, Walk, ring.RiderPlace);
        track.Add(Coming + 1, ring.RiderPlace, Angles.Yaw(ShowRing.RiderTurn));
        return track;
    }

    /// <summary>Comes in along the far rope and turns in a wide curve to the middle.</summary>
    /// <param name="end">The place of the horse, or one in front of it.</param>
    static PlaceTrack ComeIn(string who, float speed, Vector3 end)
    {
        const int steps = 40;
        float ahead = Vector3.Distance(end, ShowRing.HorsePlace);
        var (track, place, gone) = (new PlaceTrack(who), end, -ahead);
        track.Add(Coming + 0.1, place, Angles.Yaw(ShowRing.HorseTurn));
        // Computed backwards from the end, because the horse must stop exactly there.
        for (int i = steps; i >= 0; i--)
        {
            float time = Coming * i / steps, left = Left(time, speed) - ahead;
            float turn = ShowRing.HorseTurn + Math.Clamp(left * Bend, 0, Widest);
            place -= Vector3.Transform(Vector3.UnitZ, Angles.Yaw(turn)) * (left - gone);
            gone = left;
            track.Add(time, place, Angles.Yaw(turn));
        }
        return track;
    }

    /// <summary>The remaining distance in metres: constant speed first, then braking.</summary>
    static float Left(float time, float speed)
    {
        float rest = Coming - time;
        return rest < Halting ? speed * rest * rest / (2 * Halting) : speed * (rest - Halting / 2);
    }
}

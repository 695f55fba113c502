using Game;

/// <summary>
/// Places the player's horse in front of the person with whom the player talks, and shows the rider from there. The player may have ridden
/// past the person before. All of it happens while the screen is covered.
/// </summary>
sealed class TalkView
{
    /// <summary>In metres. After a restart, the conversations of the first hour can start far away from the person.</summary>
    const float Farthest = 60;
    /// <summary>The distance in metres between the rider and the person, and the range in which the horse stays where it is.</summary>
    const float Apart = 3.3f, Nearest = 2.8f, NearEnough = 4.5f;
    /// <summary>How far the horse looks past the person, in degrees. So the rider doesn't hide the person after the conversation.</summary>
    const float Past = 25;
    /// <summary>The camera: its distance from the rider and its height in metres.</summary>
    const float Away = 6.5f, EyeHeight = 1.9f;
    /// <summary>How far the camera can be to the side in degrees, the best first.</summary>
    static readonly float[] s_asides = [30, 45, 15, 60, 0, 75];
    /// <summary>
    /// Where the head of the portrait is, in degrees to the right of the middle, and up to which distance in metres a post or a trunk would
    /// seem to grow out of it.
    /// </summary>
    const float Portrait = 13.5f, Behind = 16;
    /// <summary>How far the camera looks past the rider in degrees, so that the rider is to the left of the portrait.</summary>
    const float Beside = 9;
    const float FieldOfView = 40, RiderHeight = 1.9f, Radius = 0.3f;
    /// <summary>Nearer to the camera than this, in metres, nothing may stand in the picture.</summary>
    const float Clear = 1.5f;
    /// <summary>The room that the horse needs before and behind the rider, to the sides, and at which height, in metres.</summary>
    const float Before = 1.1f, Back = 1.3f, HalfWidth = 0.4f, BackHeight = 1;
    /// <summary>How much higher or lower than the rider the camera may stand, in metres: not below a bridge, and not on a roof.</summary>
    const float Steepest = 1.5f;

    /// <summary>Where the camera of the ride comes to rest after the conversation, relative to the standing horse, in metres.</summary>
    static readonly Vector3 s_rests = new(3.4f, 0, -5.7f);
    static readonly uint s_solids = SolidLayers.Walls | Layers.Mask("Fence", "Horse");

    readonly VirtualCamera m_camera = new() { Priority = 30, Enabled = false, Cuts = true };
    readonly Collider[] m_touched = new Collider[8];

    static GameHorseController? Horse => MountHorseManager.Instance?.PlayerHorse.HorseController;

    public SceneObject Build() => new("Conversation camera") { m_camera };

    /// <param name="showsRider">If false, the camera stays behind the rider.</param>
    public void Begin(Vector3 person, bool showsRider)
    {
        if (!IsNear(person) || FindPlace(Horse!, person) is not { } place) return;
        float heading = Angles.Heading(person - place);
        Stand(place, heading - Past);
        if (showsRider) m_camera.Enabled = Place(place, heading);
    }

    /// <summary>Shows something that the conversation is about.</summary>
    /// <param name="place">The point of interest.</param>
    public void Begin(Vector3 place, TalkParties.Shot shot)
    {
        if (!IsNear(place)) return;
        Stand(Ground.Below(place + new Vector3(shot.East, RiderHeight, shot.North)), shot.Heading);
        m_camera.Transform.Place(place + shot.Eye, Angles.FromEuler(new(shot.Down, shot.Direction, 0)));
        m_camera.Lens = new(shot.FieldOfView, 0.1f, 3000);
        m_camera.Enabled = true;
    }

    public void End() => m_camera.Enabled = false;

    /// <summary>False in menus: the player can also start conversations from the ledger.</summary>
    static bool IsNear(Vector3 place) =>
        MenuFrameOverlay.Instance == null && Horse is { } horse && Vector3.Distance(horse.GetCurrentPosition(), place) < Farthest;

    static void Stand(Vector3 place, float heading)
    {
        Horse!.OverridePositionAndRotation(place, Angles.Yaw(heading));
        GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.StopHorse(true);
    }

    /// <summary>
    /// Returns the free place in front of the person with the best view after the conversation; among equal ones, that nearest to the
    /// direction from which the player has come. Returns null if there is none.
    /// </summary>
    Vector3? FindPlace(GameHorseController horse, Vector3 person)
    {
        var now = horse.GetCurrentPosition();
        float away = ((now - person) with { Y = 0 }).Length(), from = Angles.Heading(now - person);
        if (away is > Nearest and < NearEnough && HasRoom(horse, now, person) && Faults(now, person) == 0) return now;
        (Vector3? best, int least) = (null, int.MaxValue);
        for (int turn = 0; turn <= 180; turn += 20)
            foreach (int side in (ReadOnlySpan<int>)[turn, -turn])
            {
                var place = person + Vector3.Transform(new(0, 0, Apart), Angles.Yaw(from + side));
                place = Ground.Below(place + new Vector3(0, RiderHeight, 0));
                if (!HasRoom(horse, place, person) || Faults(place, person) is var faults && faults >= least) continue;
                (best, least) = (place, faults);
                if (faults == 0) return best;
            }
        return best;
    }

    /// <summary>
    /// Rates the view after the conversation, from 0 for a clear one: something may hide the person, stand before the horse's nose, or seem to
    /// grow out of the rider's head.
    /// </summary>
    static int Faults(Vector3 place, Vector3 person)
    {
        // In metres: how far to look from the nose and from the head, and how much room there is around the head.
        const float nose = 3.5f, head = 12, around = 1.2f;
        var turn = Angles.Yaw(Angles.Heading(person - place) - Past);
        var (rider, back) = (place + new Vector3(0, RiderHeight, 0), Vector3.Transform(s_rests, turn));
        return (IsBlocked(rider + back, person + Vector3.UnitY - rider - back, HalfWidth) ? 4 : 0)
            + (IsBlocked(rider, Vector3.Normalize(-back) * head, around) ? 2 : 0)
            + (IsBlocked(place + new Vector3(0, BackHeight, 0), Vector3.Transform(Vector3.UnitZ, turn) * nose, HalfWidth) ? 1 : 0);

        static bool IsBlocked(Vector3 from, Vector3 sight, float radius) =>
            Physics.Find(new(from, sight, sight.Length(), SolidLayers.Visible, radius), out _);
    }

    bool HasRoom(GameHorseController horse, Vector3 place, Vector3 person)
    {
        if (MathF.Abs(place.Y - person.Y) > Steepest) return false;
        if (!NavMesh.Nearest(place, HalfWidth, ValleyAreas.Ground | ValleyAreas.Trail | ValleyAreas.Hollow, out _)) return false;
        var ahead = Vector3.Transform(Vector3.UnitZ, Angles.Yaw(Angles.Heading(person - place) - Past));
        var middle = place + new Vector3(0, BackHeight, 0);
        int touched = Physics.Touching(middle + ahead * Before, middle - ahead * Back, HalfWidth, s_solids, m_touched);
        foreach (var solid in m_touched.AsSpan(0, touched))
            if (solid.Owner.GetAbove<GameHorseController>() != horse) return false;
        return true;
    }

    /// <summary>
    /// Places the camera in front of the rider, who looks in this direction, where the picture has the fewest faults. Returns false if
    /// there is no place for it.
    /// </summary>
    bool Place(Vector3 rider, float heading)
    {
        int least = int.MaxValue;
        foreach (float aside in s_asides)
        {
            float from = heading + aside, direction = from + 180 + Beside;
            var eye = Ground.Below(rider + Vector3.Transform(new(0, 20, Away), Angles.Yaw(from))) + new Vector3(0, EyeHeight, 0);
            if (MathF.Abs(eye.Y - EyeHeight - rider.Y) > Steepest || Hides(eye, rider + new Vector3(0, RiderHeight, 0))) continue;
            if (Physics.Touching(eye, eye, Clear, SolidLayers.Visible, m_touched) > 0) continue;
            // Nothing should stand before the hindquarters of the horse, or grow out of the portrait's head.
            var croup = rider + Vector3.Transform(new(0, BackHeight, -Back), Angles.Yaw(heading - Past));
            var behind = eye + Vector3.Transform(new(0, 0, Behind), Angles.Yaw(direction + Portrait));
            int faults = (Hides(eye, croup) ? 1 : 0) + (Hides(eye, behind) ? 1 : 0);
            if (faults >= least) continue;
            least = faults;
            m_camera.Transform.Place(eye, Angles.Yaw(direction));
            m_camera.Lens = new(FieldOfView, 0.1f, 3000);
        }
        return least < int.MaxValue;
    }

    static bool Hides(Vector3 eye, Vector3 place)
    {
        var sight = eye - place;
        return Physics.Find(new(place, sight, sight.Length(), SolidLayers.Visible, Radius), out _);
    }
}

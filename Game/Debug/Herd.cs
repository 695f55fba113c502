/// <summary>Driver commands that create wild horses, to look at and measure many at once, and that report their states.</summary>
using Hx.AI;

static class Herd
{
    const float Nearest = 20, Apart = 5;
    const int Row = 4;

    static readonly List<Watch> s_herd = [];

    public static void AddCommands()
    {
        Driver.Add("herd", "herd COUNT [STATE] [METRES-AHEAD], herd 0", words =>
        {
            int count = (int)words.Number();
            if (count == 0) Clear();
            var state = words.HasMore ? Enum.Parse<AIStateType>(words.Word(), ignoreCase: true) : AIStateType.Idle;
            float ahead = words.NumberOr(Nearest);
            for (int i = 0; i < count; i++) Spawn(i, state, ahead);
        });
        Driver.AddState("herd", static () => s_herd.Count == 0 ? null : new
        {
            count = s_herd.Count, nearestTwo = NearestTwo(), flee = s_herd.Count(horse => horse.Profile == "Flee"),
            horses = s_herd.Select(static horse => horse.Describe()),
        });
    }

    /// <summary>Places them in rows in front of the player, facing the player.</summary>
    static void Spawn(int number, AIStateType state, float ahead)
    {
        var horses = BefriendingAIHorseManager.Instance ?? throw new DriverException("The current ride has no wild horses.");
        var player = PlayerUtils.GetTransform()!;
        var place = player.Position + player.Forward * (ahead + number / Row * Apart)
            + player.Right * ((number % Row - (Row - 1) / 2f) * Apart);
        var horse = horses.SpawnHorse(Ground.Below(place + new Vector3(0, 100, 0)), player.Rotation * Angles.Yaw(180));
        horse.Init(HorsePresets.Horse(number));
        horse.AIController!.ChangeState(state);
        var watch = new Watch { Horse = horse };
        s_herd.Add(watch);
        horse.Owner.Add(watch);
    }

    static void Clear()
    {
        foreach (var watch in s_herd.ToArray()) BefriendingAIHorseManager.Instance?.DespawnHorse(watch.Horse);
    }

    static float NearestTwo()
    {
        float least = float.MaxValue;
        foreach (var one in s_herd)
            foreach (var other in s_herd)
                if (one != other) least = MathF.Min(least, Vector3.Distance(one.Transform.Position, other.Transform.Position));
        return least;
    }

    [AtStart]
    static void Reset() => s_herd.Clear();

    /// <summary>Records the positions of its horse.</summary>
    sealed class Watch : Component
    {
        float m_metres;
        Vector3 m_place;
        bool m_wasInClosedLocation;

        public required Horse3DInstanceGameAI Horse { get; init; }
        public string Profile => Horse.AIController!.ActiveProfile?.Name ?? "";

        public object Describe() => new
        {
            state = $"{Horse.AIController!.CurrentState}", profile = Profile, gait = Horse.AIController.CurrentGait,
            speed = MathF.Round(Horse.AIController.CurrentSpeed, 2),
            distance = MathF.Round(Vector3.Distance(Transform.Position, PlayerUtils.GetCurrentPosition() ?? default), 1),
            metres = MathF.Round(m_metres, 1), wasInClosedLocation = m_wasInClosedLocation, sees = $"{Horse.VisibilityState}",
            position = (float[])[Transform.Position.X, Transform.Position.Y, Transform.Position.Z],
        };

        protected override void OnCreate() => m_place = Transform.Position;
        protected override void OnDestroy() => s_herd.Remove(this);

        protected override void OnStep()
        {
            m_metres += Vector3.Distance(m_place, m_place = Horse.HorseController.GetCurrentPosition());
            m_wasInClosedLocation |= !UnlocksManager.Instance.IsLocationUnlocked(
                ZoneManager.Instance.GetZoneIdAtPosition(m_place).ZoneMask);
        }
    }
}

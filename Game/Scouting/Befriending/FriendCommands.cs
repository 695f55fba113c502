/// <summary>Driver commands for wild horses and pickups.</summary>
static class FriendCommands
{
    const float LongestSeconds = 120, SeenFromTrail = 22;

    static (string Item, int Increase) s_taken;
    static bool s_leavesFinds;

    public static void Add()
    {
        // This is called again if the game restarts, so the old listener is removed first.
        PickupManager.OnPickupCollected -= NoteTaken;
        PickupManager.OnPickupCollected += NoteTaken;
        Driver.Add("follow", "follow horse [SECONDS], follow trail NAME SECONDS", Follow);
        Driver.Add("play-film", "play-film found|friendship", static words =>
        {
            var corralling = Corralling ?? throw new DriverException("The current ride has no wild horses.");
            var horse = BefriendingAIHorseManager.Instance?.AIHorses.MinBy(static horse => Distance(horse.Transform.Position));
            (words.Word() == "found" ? corralling.FoundCinematic : corralling.BefriendingCinematic)?.Play(horse);
        });
        Driver.Add("finds", "finds [METRES-AHEAD]", static words =>
        {
            // Shows all kinds of pickups in a row.
            var player = PlayerUtils.GetTransform() ?? throw new DriverException("No ride is running.");
            var kinds = Props.Kinds.Where(static kind => kind.Name.StartsWith("Find ", StringComparison.Ordinal)).ToList();
            float ahead = words.NumberOr(9);
            for (int i = 0; i < kinds.Count; i++)
            {
                var place = player.Position + player.Forward * ahead + player.Right * ((i - kinds.Count / 2) * 1.5f);
                var prefab = kinds[i].Name[5..] == nameof(Pickups.FreezeTimer) ? Pickups.FreezeTimer : Pickups.Find(kinds[i].Name[5..]);
                prefab!.Spawn(Ground.Below(place + new Vector3(0, 4, 0)), Quaternion.Identity);
            }
        });
        Driver.Add("no-finds", "no-finds", static _ =>
        {
            (GameplaySystemsManager.GetSystem<PickupManager>() ?? throw new DriverException("No ride is running."))
                .SetPickupCollectRadiusMultiplier(0);
            s_leavesFinds = true;
        });
        Driver.AddState("friends", static () => Corralling is not { } corralling ? null : new
        {
            follows = corralling.GetCorrallingHorseTransform()?.Owner.Name, isActive = corralling.IsCorrallingActive(),
            seconds = MathF.Round(corralling.GetElapsedCorrallingTime(), 1), befriended = corralling.BefriendedHorses,
            film = CorrallingCinematic.Current?.Type.ToString(), nearby = corralling.NearbyHorseCount,
            nearest = NearestHorse() is { } horse && PlayerUtils.GetCurrentPosition() is { } player
                ? MathF.Round(Vector3.Distance(horse, player), 1) : (float?)null,
            horses = BefriendingAIHorseManager.Instance?.AIHorses.Select(static one => new
            {
                name = one.ScoutedHorseModel?.Horse.HorseName, state = one.ScoutedHorseModel?.State.ToString(),
                does = one.AIController?.CurrentState.ToString(),
                sees = one.VisibilityState.ToString(), speed = one.AIController?.CurrentSpeed,
                position = (float[])[one.Transform.Position.X, one.Transform.Position.Y, one.Transform.Position.Z],
            }),
            find = GameplaySystemsManager.GetSystem<PickupManager>()?.SpawnedPickups is [var find, ..] ? find.ItemID : null,
            finds = HxAnalytics.Gameplay.End.NumPickUps, taken = new { item = s_taken.Item,
            increase = s_taken.Increase }, time = Clock.Time,
        });
    }

    static void NoteTaken(PickupItem pickup, int count, int increase) => s_taken = (pickup.ItemID, increase);

    /// <summary>
    /// Follows the nearest wild horse until it is befriended, or a trail for some time, with detours to the pickups beside it.
    /// </summary>
    static async Task<object?> Follow(DriverWords words, CancellationToken stop)
    {
        var corralling = Corralling ?? throw new DriverException("The current ride has no wild horses.");
        var trail = words.Word() == "trail" ? new TrailAhead(words.Word()) : null;
        var rider = new FollowingRider
        {
            Goal = trail == null ? NearestHorse : () => NearestFind() ?? trail.Next(),
            StaysBeside = trail == null, IsAtEase = trail != null,
        };
        var owner = new SceneObject("Following rider") { rider };
        int friends = corralling.BefriendedHorses, finds = HxAnalytics.Gameplay.End.NumPickUps;
        double until = Clock.Time + words.NumberOr(LongestSeconds), longest = 0;
        corralling.Owner.Add(owner);
        try
        {
            // A window that opens on the way ends the command.
            while (Clock.Time < until && corralling.BefriendedHorses == friends && HxWindow.Focused is null or GameScreen)
            {
                await Loop.NextFrame(stop);
                longest = Math.Max(longest, FrameCost.MainSeconds * 1000);
            }
        }
        finally { owner.Destroy(); }
        return new { finds = HxAnalytics.Gameplay.End.NumPickUps - finds, longestMs = Math.Round(longest, 1) };
    }

    static CorrallingManager? Corralling => GameplaySystemsManager.GetSystem<CorrallingManager>() is { } system
        && GameManager.IsBefriendingMode() ? system : null;

    /// <summary>Returns the position of the followed horse, or of the nearest wild horse that isn't befriended.</summary>
    static Vector3? NearestHorse()
    {
        if (Corralling?.GetCorrallingHorseTransform() is { } followed) return followed.Position;
        return BefriendingAIHorseManager.Instance?.AIHorses
            .Where(static horse => horse.ScoutedHorseModel is { State: < ScoutingSessionModel.ScoutedHorseState.Befriended })
            .Select(static horse => (Vector3?)horse.Transform.Position).MinBy(Distance);
    }

    /// <summary>
    /// Returns the position of the nearest pickup. Called in each frame of performance measurements, so it must not allocate memory.
    /// </summary>
    static Vector3? NearestFind()
    {
        Vector3? nearest = null;
        float least = SeenFromTrail * SeenFromTrail;
        if (s_leavesFinds || GameplaySystemsManager.GetSystem<PickupManager>() is not { } pickups) return null;
        for (int i = 0; i < pickups.SpawnedPickups.Count; i++)
        {
            var place = pickups.SpawnedPickups[i].Transform.Position;
            if (Distance(place) is var distance && distance < least) (nearest, least) = (place, distance);
        }
        return nearest;
    }

    static float Distance(Vector3? place) => Vector3.DistanceSquared(place!.Value, PlayerUtils.GetCurrentPosition() ?? default);

    [AtStart]
    static void Reset() => (s_taken, s_leavesFinds) = (default, false);

    /// <summary>A trail, and how far the rider has come on it. At its end, the ride goes back.</summary>
    sealed class TrailAhead(string name)
    {
        const float Ahead = 6;

        readonly Spline m_way = new(ValleyMap.Current.Trails.First(trail => trail.Name == name).Points, closed: false);
        int m_sense = 1;

        public Vector3? Next()
        {
            float at = m_way.GetNearestPoint(PlayerUtils.GetCurrentPosition() ?? default, out _) * m_way.Length + m_sense * Ahead;
            if (at < 0 || at > m_way.Length) m_sense = -m_sense;
            return m_way.Point(Math.Clamp(at / m_way.Length, 0, 1));
        }
    }
}

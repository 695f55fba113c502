/// <summary>What a player who drives from outside can do with wild horses and finds.</summary>
static class FriendCommands
{
    const float LongestSeconds = 120;

    public static void Add()
    {
        Driver.Add("follow", "follow horse|find [SECONDS]", static async (words, stop) =>
        {
            bool isHorse = words.Word() == "horse";
            var corralling = Corralling ?? throw new DriverException("Nobody rides where wild horses are.");
            var rider = new FollowingRider { Goal = isHorse ? NearestHorse : NearestFind, StaysBeside = isHorse };
            var owner = new SceneObject("Following rider") { rider };
            int friends = corralling.BefriendedHorses, finds = HxAnalytics.Gameplay.End.NumPickUps;
            double until = Clock.Time + words.NumberOr(LongestSeconds);
            corralling.Owner.Add(owner);
            try
            {
                while (Clock.Time < until && corralling.BefriendedHorses == friends
                    && (isHorse || HxAnalytics.Gameplay.End.NumPickUps == finds))
                    await Loop.NextFrame(stop);
            }
            finally { owner.Destroy(); }
            return null;
        });
        Driver.Add("finds", "finds [METRES-AHEAD]", static words =>
        {
            // All that can be picked up, in a row.
            var player = PlayerUtils.GetTransform() ?? throw new DriverException("Nobody is riding.");
            var kinds = Props.Kinds.Where(static kind => kind.Name.StartsWith("Find ", StringComparison.Ordinal)).ToList();
            float ahead = words.NumberOr(9);
            for (int i = 0; i < kinds.Count; i++)
            {
                var place = player.Position + player.Forward * ahead + player.Right * ((i - kinds.Count / 2) * 1.5f);
                var prefab = kinds[i].Name[5..] == nameof(Pickups.FreezeTimer) ? Pickups.FreezeTimer : Pickups.Find(kinds[i].Name[5..]);
                prefab!.Spawn(Ground.Below(place + new Vector3(0, 4, 0)), Quaternion.Identity);
            }
        });
        Driver.Tell("friends", static () => Corralling is not { } corralling ? null : new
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
            finds = HxAnalytics.Gameplay.End.NumPickUps,
        });
    }

    static CorrallingManager? Corralling => GameplaySystemsManager.GetSystem<CorrallingManager>() is { } system
        && GameManager.IsBefriendingMode() ? system : null;

    /// <summary>The one who is followed, or the nearest who runs free.</summary>
    static Vector3? NearestHorse()
    {
        if (Corralling?.GetCorrallingHorseTransform() is { } followed) return followed.Position;
        return BefriendingAIHorseManager.Instance?.AIHorses
            .Where(static horse => horse.ScoutedHorseModel is { State: < ScoutingSessionModel.ScoutedHorseState.Befriended })
            .Select(static horse => (Vector3?)horse.Transform.Position).MinBy(Distance);
    }

    static Vector3? NearestFind() => GameplaySystemsManager.GetSystem<PickupManager>()?.SpawnedPickups
        .Select(static find => (Vector3?)find.Transform.Position).MinBy(Distance);

    static float Distance(Vector3? place) => Vector3.DistanceSquared(place!.Value, PlayerUtils.GetCurrentPosition() ?? default);
}

/// <summary>A place on the map that the player can go to at once, after having been there.</summary>
sealed class FastTravelPoint : PlayerSpawnPoint
{
    public required string ID { get; init; }
    /// <summary>The text that names the place on the map.</summary>
    public string LocationKey => $"location.{ID}";

    /// <summary>For the map: a running ride goes on there, the next one begins there.</summary>
    public void GotoFastTravelPoint()
    {
        var notes = HxAnalytics.Gameplay.End;
        notes.FastTravels++;
        notes.FastTravelList.Add(ID);
        notes.FastTravelPlayerLocations.Add(WholePosition.Floor(PlayerUtils.GetCurrentPosition() ?? Transform.Position));
        if (GameManager.IsBefriendingMode()) GameplaySystemsManager.GetSystem<GameManager>()!.RelocatePlayer(this);
        ScoutingManager.Instance.UpdatePlayerHorseTransform(HorseSpawnPoint.Position, HorseSpawnPoint.Rotation);
        SpawnPointManager.Instance.AssignSpawnPoint(this);
    }

    protected override void OnCreate()
    {
        SpawnPointManager.Instance.RegisterFastTravelPoint(this);
        base.OnCreate();
    }

    protected override void OnDestroy()
    {
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterFastTravelPoint(this);
        base.OnDestroy();
    }

    protected override void OnUnlocked()
    {
        if (!UnlocksManager.Instance.IsFastTravelUnlocked(ID)) UnlocksManager.Instance.UnlockFastTravel(ID);
        Register();
    }
}

using Quorvik.Core;

/// <summary>Lets animals appear where the rider comes, and go when he has left. There are never too many.</summary>
sealed partial class AnimalManager : AGameplaySystem
{
    /// <summary>Metres above the ground.</summary>
    const float RiderHead = 2.3f;

    readonly Dictionary<AnimalSize, AnimalSpawningData> m_animalSpawningDatas = [];
    readonly List<AnimalSpawnPoint> m_busySpawnPoints = [];
    readonly List<AAnimal> m_activeAnimals = [], m_newAnimals = [];
    IGameModeContext? m_gameMode;

    /// <summary>Of all sizes together.</summary>
    public int MaxAnimals { get; init; } = 10;
    /// <summary>Metres around the rider within which animals of a size appear.</summary>
    public float SmallAnimalSpawnDistance { get; init; } = 50;
    public float MediumAnimalSpawnDistance { get; init; } = 75;
    public float LargeAnimalSpawnDistance { get; init; } = 100;
    /// <summary>Seconds for which a place rests.</summary>
    public float SpawnPointCooldownTime { get; init; } = 60;
    /// <summary>None of a size that is not here.</summary>
    public SerializableDictionary<AnimalSize, int> MaxPerAnimalSize { get; init; } = [];
    public required AnimalDatabase AnimalDatabase { get; init; }
    /// <summary>Ways through the air; each bird lays one around its own place.</summary>
    public IReadOnlyList<Spline> BirdPaths { get; init; } = [];
    public uint NavmeshAreaMask { get; init; } = uint.MaxValue;
    public IReadOnlyList<AAnimal> ActiveAnimals => m_activeAnimals;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? gameModeContext) => GameplaySystemFlag.All;
    public override IReadOnlyList<IGameplaySystemEntity> GetGameplayEntities() => m_activeAnimals;

    public override Task SystemInit(IGameModeContext? gameModeContext)
    {
        base.SystemInit(gameModeContext);
        m_gameMode = gameModeContext;
        bool hasLearned = HxTutorialManager.Instance.IsFTUEComplete();
        EnableAnimalSpawns(gameModeContext, hasLearned || BalancingSettings.Instance.AnimalSettings.SpawnAnimalsInFtue);
        var proximity = ProximityManager.Instance;
        proximity.RegisterVisibilityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnSpawnPointVisibilityCallback);
        proximity.RegisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnSmallAnimalProximityCallback,
            SmallAnimalSpawnDistance);
        proximity.RegisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnMediumAnimalProximityCallback,
            MediumAnimalSpawnDistance);
        proximity.RegisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnLargeAnimalProximityCallback,
            LargeAnimalSpawnDistance);
        if (!hasLearned) HxTutorialManager.Instance.OnFTUECompleted += OnFTUECompleted;
        return Task.CompletedTask;
    }

    public override void UpdateSystem()
    {
        // Now, so that none comes between the question for the ground and its answer.
        m_activeAnimals.AddRange(m_newAnimals);
        m_newAnimals.Clear();
        for (int i = m_activeAnimals.Count - 1; i >= 0; i--)
            if (m_activeAnimals[i].ShouldDespawn()) DespawnAnimal(m_activeAnimals[i]);
        for (int i = m_busySpawnPoints.Count - 1; i >= 0; i--)
        {
            m_busySpawnPoints[i].Tick(Clock.Delta);
            if (m_busySpawnPoints[i].CanSpawn()) m_busySpawnPoints.RemoveAt(i);
        }
        base.UpdateSystem();
        if (PlayerUtils.GetTransform() is { } horse) AnimalMotion.Rider = horse.Position + new Vector3(0, RiderHead, 0);
        FindGround();
    }

    public override void LateUpdateSystem()
    {
        base.LateUpdateSystem();
        SnapToGround();
    }

    /// <summary>Larger animals are only there for those who look for horses.</summary>
    public void EnableAnimalSpawns(IGameModeContext? gameModeContext, bool animalsEnabled)
    {
        bool isFreeRide = gameModeContext?.GetGameMode() == GameMode.Befriending;
        GetSpawnData(AnimalSize.Small).CanSpawn = animalsEnabled;
        GetSpawnData(AnimalSize.Medium).CanSpawn = GetSpawnData(AnimalSize.Large).CanSpawn = animalsEnabled && isFreeRide;
    }

    public AnimalSpawningData GetSpawnData(AnimalSize size)
    {
        if (!m_animalSpawningDatas.TryGetValue(size, out var data)) m_animalSpawningDatas[size] = data = new();
        return data;
    }

    public bool CanSpawnAnimal(AnimalSize size) =>
        GetSpawnData(size).TotalActiveAnimals < MaxPerAnimalSize.GetValueOrDefault(size) && GetTotalActiveAnimals() < MaxAnimals;

    public int GetTotalActiveAnimals()
    {
        int total = 0;
        foreach (var data in m_animalSpawningDatas.Values) total += data.TotalActiveAnimals;
        return total;
    }

    /// <summary>Null when there are no ways.</summary>
    public Spline? GetRandomFlightPath() => BirdPaths.Count == 0 ? null : BirdPaths[Chance.Random.Next(BirdPaths.Count)];

    protected override void OnDestroy()
    {
        foreach (var point in m_busySpawnPoints) point.ForgetAll();
        if (HxTutorialManager.Exists) HxTutorialManager.Instance.OnFTUECompleted -= OnFTUECompleted;
        if (!ProximityManager.Exists) return;
        var proximity = ProximityManager.Instance;
        proximity.UnregisterVisibilityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnSpawnPointVisibilityCallback);
        proximity.UnregisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnSmallAnimalProximityCallback);
        proximity.UnregisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnMediumAnimalProximityCallback);
        proximity.UnregisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnLargeAnimalProximityCallback);
    }

    void OnFTUECompleted() => EnableAnimalSpawns(m_gameMode, true);

    /// <summary>How many there are of one size.</summary>
    public sealed class AnimalSpawningData
    {
        public int SpawningAnimals { get; set; }
        public int SpawnedAnimals { get; set; }
        public bool CanSpawn { get; set; }
        /// <summary>Those that are still on their way count too.</summary>
        public int TotalActiveAnimals => SpawningAnimals + SpawnedAnimals;
    }
}

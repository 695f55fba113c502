/// <summary>Has the horses that nobody rides. Will bring the wild ones that were scouted.</summary>
sealed class BefriendingAIHorseManager(Func<Horse3DInstanceGameAI> aiHorsePrefab) : AGameplaySystem
{
    readonly List<Horse3DInstanceGameAI> m_aiHorses = [];
    int m_horseNameIndex = 1;

    /// <summary>Null outside the level.</summary>
    public static BefriendingAIHorseManager? Instance => GameplaySystemsManager.GetSystem<BefriendingAIHorseManager>();
    public IReadOnlyList<Horse3DInstanceGameAI> AIHorses => m_aiHorses;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Last;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) =>
        mode?.GetGameMode() == GameMode.Befriending ? GameplaySystemFlag.All : GameplaySystemFlag.None;

    public override IReadOnlyList<IGameplaySystemEntity> GetGameplayEntities() => m_aiHorses;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        ProximityManager.Instance.RegisterVisibilityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibilityChanged);
    }

    public Horse3DInstanceGameAI SpawnHorse(Vector3 position, Quaternion rotation)
    {
        var horse = aiHorsePrefab();
        horse.Owner.Name = $"AIHorse_{m_horseNameIndex++:00}";
        horse.Transform.Place(position, rotation);
        m_aiHorses.Add(horse);
        Owner.Add(horse.Owner);
        return horse;
    }

    public void DespawnHorse(Horse3DInstanceGameAI horse)
    {
        if (m_aiHorses.Remove(horse)) horse.Owner.Destroy();
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterVisibilityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibilityChanged);
    }

    static void OnVisibilityChanged(Horse3DInstanceGameAI horse, ProximityVisibilityState state) => horse.OnVisibilityStateChanged(state);
}

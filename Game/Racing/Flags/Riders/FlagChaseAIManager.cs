using Hx.AI;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Creates the opponents of a flag chase and selects their paths.</summary>
/// <param name="aiHorsePrefab">Builds an opponent on a horse; the outfit is set later.</param>
sealed partial class FlagChaseAIManager(Func<Horse3DInstanceGameAI> aiHorsePrefab) : AGameplaySystem
{
    static readonly FloatRange s_allQualities = new(0, 1);
    /// <summary>The range of qualities if there are only two paths. It is smaller, so that both are used.</summary>
    static readonly FloatRange s_ofTwo = new(0.25f, 0.75f);

    readonly List<Horse3DInstanceGameAI> m_aiHorses = [];
    readonly List<FlagChaseRaceAgentAI> m_raceAgents = [];
    FlagChaseCourse? m_course;

    /// <summary>Null outside a ride.</summary>
    public static FlagChaseAIManager? Instance => GameplaySystemsManager.GetSystem<FlagChaseAIManager>();
    public IReadOnlyList<Horse3DInstanceGameAI> AIHorses => m_aiHorses;
    public IReadOnlyList<FlagChaseRaceAgentAI> RaceAgents => m_raceAgents;
    public bool Initialised { get; private set; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Last;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.FlagChase
        ? GameplaySystemFlag.Init | GameplaySystemFlag.FixedUpdate | GameplaySystemFlag.LateUpdate : GameplaySystemFlag.None;
    public override IReadOnlyList<IGameplaySystemEntity> GetGameplayEntities() => m_aiHorses;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        Initialised = mode?.GetGameMode() == GameMode.FlagChase;
    }

    public async Task SetupForRace(FlagChaseCourse course)
    {
        m_course = course;
        await SpawnHorses(course);
        foreach (var agent in m_raceAgents) agent.Setup(course);
        await Loop.NextFrame(DestroyToken);
    }

    /// <summary>Creates one opponent for each competitor except the player, at random start positions.</summary>
    public async Task SpawnHorses(FlagChaseCourse course)
    {
        var starts = new List<(Vector3, Quaternion)>();
        for (int i = 1; i < course.RaceDef.CompetitorCount; i++)
        {
            int drawn = Chance.Random.Next(course.StartLocations.Count);
            var start = course.StartLocations[drawn];
            course.StartLocations.RemoveAt(drawn);
            starts.Add((start.Position, Angles.Yaw(Angles.Heading(start.Forward))));
        }
        await SpawnHorses(starts);
        await ApplyAllRacerCosmetics();
    }

    /// <summary>All opponents get the same skill.</summary>
    public async Task SpawnHorses(IReadOnlyList<(Vector3 Place, Quaternion Turn)> starts)
    {
        var intelligence = RacingAIDatabase.GetBotIntelligence(FlagChaseManager.Instance.CurrentCourseData.GetAdjustedAIDifficulty());
        foreach (var (place, turn) in starts)
        {
            var horse = aiHorsePrefab();
            horse.Owner.Name = $"Rival_{m_aiHorses.Count + 1:00}";
            horse.Transform.Place(place, turn);
            horse.AIController!.SetBotIntelligence(intelligence);
            m_aiHorses.Add(horse);
            m_raceAgents.Add(horse.Owner.Get<FlagChaseRaceAgentAI>()!);
            Owner.Add(horse.Owner);
            // Creates one horse per frame, because all at once would cause a noticeable delay.
            await Loop.NextFrame(DestroyToken);
        }
    }

    /// <summary>Better opponents prefer shorter paths.</summary>
    public RacingAiPath? SelectPath(int segmentIndex, RacingAIDatabase.BotIntelligence botIntelligence) =>
        SelectPath(m_course?.Segments[segmentIndex].Paths ?? [], botIntelligence, Chance.Random.Next);

    /// <param name="roll">Returns a random integer from 0 up to, but not including, its argument.</param>
    public static RacingAiPath? SelectPath(IReadOnlyList<RacingAiPath> paths, RacingAIDatabase.BotIntelligence botIntelligence,
        Func<int, int> roll)
    {
        if (paths.Count == 0)
        {
            Log.Error(LogID.FLAG_CHASE, "No paths to select from - course incomplete");
            return null;
        }
        int total = 0;
        foreach (var path in paths) total += Weight(path);
        int left = total > 0 ? roll(total) : 0;
        foreach (var path in paths)
            if ((left -= Weight(path)) < 0) return path;
        return paths[0];

        int Weight(RacingAiPath path) => Math.Max(0, (int)MathF.Round(100 * botIntelligence.PathSelectionVariance.At(
            (paths.Count == 2 ? s_ofTwo : s_allQualities).Clamp(path.Quality))));
    }

    public void ChangeAll(AIStateType state)
    {
        foreach (var horse in m_aiHorses) horse.AIController!.ChangeState(state);
    }

    public void DespawnHorses()
    {
        foreach (var horse in m_aiHorses) horse.Owner.Destroy();
        m_aiHorses.Clear();
        m_raceAgents.Clear();
    }
}

using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Lists the challengers that are near enough to talk to, nearest first, and selects what they say.</summary>
sealed class NPCChallengerInteractionManager : AGameplaySystem
{
    const int Lines = 3;

    static readonly (GameMode Mode, string Name)[] s_modes =
        [(GameMode.TimeTrials, "time_trials"), (GameMode.FlagChase, "flag_chase"), (GameMode.StyleEvent, "style"), (GameMode.BarrelRacing,
            "barrels")];

    readonly List<NPCChallenger> m_npcChallengers = [];
    readonly List<ChallengerChatLines> m_modeChatLines = [.. s_modes.Select(static one => new ChallengerChatLines(one.Mode,
        Keys(one.Name, "intro"), Keys(one.Name, "challenge"), Keys(one.Name, "success"), Keys(one.Name, "failure")))];

    /// <summary>Text keys for one game mode.</summary>
    public readonly record struct ChallengerChatLines(GameMode GameMode, string[] Intros, string[] Challenge, string[] Success,
        string[] Failure);

    /// <summary>The texts of one challenger: greeting, challenge, and comments after success and failure.</summary>
    public readonly record struct ChosenChatLines(string IntroKey, string ChallengeKey, string SuccessKey, string FailureKey);

    /// <summary>In metres.</summary>
    public float InteractionDistance { get; init; } = 7;
    /// <summary>Used until the player has accepted a challenge for the first time.</summary>
    public ChosenChatLines FtueChatLines { get; init; } =
        new("challengers.first.intro", "challengers.first.challenge", "challengers.first.success", "challengers.first.failure");
    public IReadOnlyList<NPCChallenger> NPCChallengers => m_npcChallengers;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.Befriending
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update : GameplaySystemFlag.None;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        ProximityManager.Instance.RegisterProximityListener<NPCChallenger>(ProximityManager.Rider, OnProximityChanged, InteractionDistance);
    }

    public override void UpdateSystem()
    {
        if (m_npcChallengers.Count > 1) m_npcChallengers.Sort(NearestFirst);
    }

    public ChosenChatLines GetNewChatLines(GameMode mode)
    {
        if (!GameState.Instance.WorldState.HasAcceptedChallengerOffer) return FtueChatLines;
        int found = m_modeChatLines.FindIndex(lines => lines.GameMode == mode);
        if (found >= 0 && m_modeChatLines[found] is var lines) return new(Any(lines.Intros), Any(lines.Challenge), Any(lines.Success),
            Any(lines.Failure));
        for (int line = 0; line < 4; line++) Log.Error(LogID.CONVERSATIONS, "No chat lines for game mode: {0}", mode);
        return new("", "", "", "");
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterProximityListener<NPCChallenger>(ProximityManager.Rider, OnProximityChanged);
    }

    static string[] Keys(string mode, string kind) =>
        [.. Enumerable.Range(1, Lines).Select(number => $"challengers.{mode}.{kind}_{number}")];
    static string Any(string[] keys) => keys.Length == 0 ? "" : keys[Chance.Random.Next(keys.Length)];

    static int NearestFirst(NPCChallenger one, NPCChallenger other)
    {
        var player = PlayerUtils.GetCurrentPosition() ?? default;
        return Vector3.DistanceSquared(one.WorldPosition, player).CompareTo(Vector3.DistanceSquared(other.WorldPosition, player));
    }

    void OnProximityChanged(NPCChallenger one, ProximityState state)
    {
        if (state != ProximityState.IsInside) m_npcChallengers.Remove(one);
        else if (!m_npcChallengers.Contains(one)) m_npcChallengers.Add(one);
    }
}

/// <summary>Shows the part of the course around the player, with checkpoints and nearby opponents. It moves with the player.</summary>
sealed class FlagChaseCourseDisplayBar : Component
{
    readonly List<FlagChaseCheckpointIndicatorUI> m_activeCheckpointIndicators = [], m_inactiveCheckpointIndicators = [];
    readonly List<FlagChaseRacerIndicatorUI> m_activeRacerIndicators = [], m_inactiveRacerIndicators = [];
    readonly List<CheckpointRelativePosition> m_checkpointRelativePositions = [];
    readonly List<AIRacerRelativePosition> m_racerRelativePositions = [];
    FlagChaseRaceAgentPlayer? m_player;
    float m_cachedMinDisplayDistance, m_cachedMaxDisplayDistance, m_barWidth;
    bool m_isInitialised, m_anchoredFlagsRemainingShown;

    public required RectTransform RiderIndicatorUI { get; init; }
    public required RectTransform ProgressBar { get; init; }
    public required SceneObject CheckpointParent { get; init; }
    public required SceneObject RacerParent { get; init; }
    /// <summary>Shows the number of flags at the next checkpoint while that is outside the bar.</summary>
    public required FlagChaseFlagsRemainingUI AnchoredFlagsRemainingUI { get; init; }
    public required SceneObject HorseBehindObject { get; init; }
    public required SceneObject HorseAheadObject { get; init; }
    /// <summary>The length of the visible part of the course, in metres.</summary>
    public float DistanceDisplayed { get; init; } = 200;
    /// <summary>How much of it is behind the player, in metres.</summary>
    public float DistanceBeforePlayer { get; init; } = 20;

    /// <param name="RelativePosition">Relative to the centre of the bar.</param>
    public record struct CheckpointRelativePosition(FlagCheckpoint Checkpoint, float RelativePosition, bool IsShown);
    /// <param name="RelativePosition">Relative to the centre of the bar.</param>
    public record struct AIRacerRelativePosition(AFlagChaseRaceAgent RaceAgent, float RelativePosition, bool IsShown);

    public static Box Build(out FlagChaseCourseDisplayBar bar)
    {
        const float wide = 760, high = 16;
        Box posts = new("Posts", Pin.Fill()), riders = new("Riders", Pin.Fill());
        var player = new Box("You", Pin.At(Align.Centre, 44, 44)) { Skin.Picture(Skin.Icon("horse-head")) };
        var behind = new Box("Behind", Pin.At(Align.Left, 30, 30, -38, 0) with { KeepsSides = true }, active: false)
        {
            Skin.Picture(Skin.LineIcon("arrow-left"), Palette.Cream),
        };
        var ahead = new Box("Ahead", Pin.At(Align.Right, 30, 30, 38, 0) with { KeepsSides = true }, active: false)
        {
            Skin.Picture(Skin.LineIcon("arrow-right"), Palette.Carrot),
        };
        var counter = FlagChaseFlagsRemainingUI.Build(out var flags);
        ((RectTransform)counter.Transform).Pin = Pin.At(Align.BottomRight, 0, 0, 0, -34);
        counter.Active = false;
        var strip = new Box("Strip", Pin.At(Align.Centre, wide, high, 0, 14))
        {
            Skin.Surface("bar", "lake"), posts, riders, player, behind, ahead, counter,
        };
        bar = new()
        {
            RiderIndicatorUI = (RectTransform)player.Transform, ProgressBar = (RectTransform)strip.Transform, CheckpointParent = posts,
            RacerParent = riders, AnchoredFlagsRemainingUI = flags, HorseBehindObject = behind, HorseAheadObject = ahead,
        };
        return new("Way")
        {
            new LayoutElement { Min = new(wide + 90, 84), Flexible = Vector2.Zero }, bar, Skin.Surface("plate"), strip,
        };
    }

    public void Initialize(FlagChaseCourse course)
    {
        if (GameplaySystemsManager.GetSystem<FlagChaseToyManager>()?.PlayerRaceAgent is not { } player) return;
        m_player = player;
        m_barWidth = ProgressBar.SizeDelta.X;
        Clear();
        CacheDisplayDistances();
        RiderIndicatorUI.Owner.Active = true;
        RiderIndicatorUI.AnchoredPosition = new(CalculatePositionAlongBar(player.DistanceOnCourse), 0);
        foreach (var checkpoint in course.FlagCheckpoints) m_checkpointRelativePositions.Add(new(checkpoint, 0, false));
        foreach (var rival in FlagChaseAIManager.Instance?.RaceAgents ?? []) m_racerRelativePositions.Add(new(rival, 0, false));
        m_isInitialised = true;
    }

    /// <summary>Called once per frame.</summary>
    public void UpdateUI()
    {
        if (!m_isInitialised) return;
        CacheDisplayDistances();
        UpdateCheckpoints();
        UpdateRacers();
    }

    public float CalculatePositionAlongBar(float distance) => m_barWidth * (distance - m_cachedMinDisplayDistance)
        / (m_cachedMaxDisplayDistance - m_cachedMinDisplayDistance) - m_barWidth / 2;

    bool IsOnBar(float x) => MathF.Abs(x) <= m_barWidth / 2;

    /// <summary>Called before a new race, which has other checkpoints and opponents.</summary>
    void Clear()
    {
        foreach (var marker in m_activeCheckpointIndicators) marker.Remove();
        foreach (var marker in m_activeRacerIndicators) marker.Remove();
        m_inactiveCheckpointIndicators.AddRange(m_activeCheckpointIndicators);
        m_inactiveRacerIndicators.AddRange(m_activeRacerIndicators);
        m_activeCheckpointIndicators.Clear();
        m_activeRacerIndicators.Clear();
        m_checkpointRelativePositions.Clear();
        m_racerRelativePositions.Clear();
        HideAnchoredCounter();
    }

    /// <summary>Stops moving at the finish.</summary>
    void CacheDisplayDistances()
    {
        if (m_player!.FinishedRace) return;
        m_cachedMinDisplayDistance = m_player.DistanceOnCourse - DistanceBeforePlayer;
        m_cachedMaxDisplayDistance = m_cachedMinDisplayDistance + DistanceDisplayed;
    }

    void UpdateCheckpoints()
    {
        bool isTargetShown = false;
        for (int i = 0; i < m_checkpointRelativePositions.Count; i++)
        {
            var (checkpoint, _, isShown) = m_checkpointRelativePositions[i];
            float x = CalculatePositionAlongBar(checkpoint.DistanceOnTrack);
            var marker = Find(checkpoint);
            if (!IsOnBar(x))
            {
                if (!isShown) continue;
                marker?.Remove();
                Move(marker, m_activeCheckpointIndicators, m_inactiveCheckpointIndicators);
                m_checkpointRelativePositions[i] = new(checkpoint, x, false);
                continue;
            }
            if (marker != null) marker.UpdatePosition(x);
            else Activate(m_activeCheckpointIndicators, m_inactiveCheckpointIndicators, CheckpointParent,
                FlagChaseCheckpointIndicatorUI.Build)
                .Setup(checkpoint, x);
            m_checkpointRelativePositions[i] = new(checkpoint, x, true);
            isTargetShown |= checkpoint == m_player!.TargetCheckpoint;
        }
        if (isTargetShown) HideAnchoredCounter();
        else if (!m_anchoredFlagsRemainingShown && m_player!.TargetCheckpoint is { } target)
        {
            AnchoredFlagsRemainingUI.Setup(target);
            AnchoredFlagsRemainingUI.Owner.Active = m_anchoredFlagsRemainingShown = true;
        }
    }

    void HideAnchoredCounter()
    {
        if (!m_anchoredFlagsRemainingShown) return;
        AnchoredFlagsRemainingUI.Remove();
        AnchoredFlagsRemainingUI.Owner.Active = m_anchoredFlagsRemainingShown = false;
    }

    void UpdateRacers()
    {
        bool isAhead = false, isBehind = false;
        for (int i = m_racerRelativePositions.Count - 1; i >= 0; i--)
        {
            var (rival, _, isShown) = m_racerRelativePositions[i];
            var marker = Find(rival);
            float x = CalculatePositionAlongBar(rival.DistanceOnCourse);
            if (rival.Eliminated || !IsOnBar(x))
            {
                marker?.Remove();
                Move(marker, m_activeRacerIndicators, m_inactiveRacerIndicators);
                if (rival.Eliminated)
                {
                    m_racerRelativePositions.RemoveAt(i);
                    continue;
                }
                (isAhead, isBehind) = (isAhead || x > 0, isBehind || x < 0);
                if (isShown) m_racerRelativePositions[i] = new(rival, x, false);
                continue;
            }
            if (marker != null) marker.UpdatePosition(x);
            else Activate(m_activeRacerIndicators, m_inactiveRacerIndicators, RacerParent, FlagChaseRacerIndicatorUI.Build).Setup(rival, x);
            m_racerRelativePositions[i] = new(rival, x, true);
        }
        (HorseAheadObject.Active, HorseBehindObject.Active) = (isAhead, isBehind);
    }

    FlagChaseCheckpointIndicatorUI? Find(FlagCheckpoint checkpoint)
    {
        foreach (var marker in m_activeCheckpointIndicators)
            if (marker.Checkpoint == checkpoint) return marker;
        return null;
    }

    FlagChaseRacerIndicatorUI? Find(AFlagChaseRaceAgent rival)
    {
        foreach (var marker in m_activeRacerIndicators)
            if (marker.RaceAgent == rival) return marker;
        return null;
    }

    static void Move<T>(T? marker, List<T> from, List<T> to) where T : Component
    {
        if (marker != null && from.Remove(marker)) to.Add(marker);
    }

    static T Activate<T>(List<T> active, List<T> pool, SceneObject parent, Func<T> build) where T : Component
    {
        T marker;
        if (pool.Count > 0)
        {
            marker = pool[^1];
            pool.RemoveAt(pool.Count - 1);
        }
        else parent.Add((marker = build()).Owner);
        active.Add(marker);
        return marker;
    }
}

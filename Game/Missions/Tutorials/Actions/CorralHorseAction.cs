using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using static ScoutingSessionModel;

/// <summary>
/// Guides the player to the first wild horse until it is befriended. The instructions follow the player's progress, befriending is easier
/// than usual, and a marker shows the way to players who are lost. FirstHour sets most of the numbers.
/// </summary>
sealed class CorralHorseAction : ATutorialAction
{
    public string SearchForHorseInstructionKey { get; init; } = "";
    public string BefriendHorseInstructionKey { get; init; } = "";
    public string GetIntoRingInstructionKey { get; init; } = "";
    public string StayInRingInstructionKey { get; init; } = "";
    public float CorrallingRingSizeMultiplier { get; init; } = 1.5f;
    public float CorrallingDurationMultiplier { get; init; } = 0.5f;
    public float CorrallingDecayMultiplier { get; init; }
    /// <summary>The elements of the menu frame on the map during this tutorial.</summary>
    public MenuFrameElements ScoutScreenMenuFrameState { get; init; }
    /// <summary>In seconds.</summary>
    public float ShowWayfinderIfNotFoundDuration { get; init; } = 20;
    /// <summary>Relative to the squared distance at the start.</summary>
    public float ShowWayfinderIfDistanceRatioIncreasedBy { get; init; } = 1.2f;
    public Func<Sprite?>? WayfinderSprite { get; init; }
    /// <summary>Seconds between coming near to the horse and the explanation.</summary>
    public float ShowCorrallingSlideDelay { get; init; } = 2;

    /// <summary>While the horse is marked, it needs no WildHorseSign.</summary>
    public static bool IsHorseMarked { get; private set; }

    /// <summary>Why the marker was shown, for analytics.</summary>
    enum WayfinderShownReason { None, Distance, Time }

    public override async Task Perform(CancellationToken stop)
    {
        if (IsBefriended) return;
        using var run = new Run(this, stop);
        await run.End;
    }

    /// <summary>Whether the horse was befriended on an earlier ride.</summary>
    static bool IsBefriended
    {
        get
        {
            var horses = ScoutingManager.Instance.GetHorses();
            return horses.Count > 0 && horses.All(horse => horse.State >= ScoutedHorseState.Befriended);
        }
    }

    [AtStart]
    static void Reset() => IsHorseMarked = false;

    /// <summary>The state from the search until the end of the film.</summary>
    sealed class Run : IDisposable
    {
        readonly CorralHorseAction m_lesson;
        readonly TaskCompletionSource m_end = new();
        readonly CancellationTokenSource m_run;
        CancellationTokenSource? m_search;
        WayfinderShownReason m_wayfinderShownReason;
        bool m_wasNearby, m_waitingForBefriendCinematic;

        public Run(CorralHorseAction lesson, CancellationToken stop)
        {
            m_lesson = lesson;
            m_run = CancellationTokenSource.CreateLinkedTokenSource(stop);
            CorrallingManager.OnHorseNearbyEvent += OnHorseNearby;
            CorrallingManager.OnHorseFoundEvent += OnHorseFound;
            CorrallingManager.OnHorseCorrallingStartedEvent += OnHorseCorrallingStarted;
            CorrallingManager.OnHorseCorrallingActiveEvent += OnHorseCorrallingActive;
            CorrallingManager.OnHorseCorrallingInactiveEvent += OnHorseCorrallingInactive;
            CorrallingManager.OnHorseCorrallingResetEvent += OnHorseCorrallingResetOrFinished;
            CorrallingCinematic.OnCorrallingCinematicFinished += OnCinematicFinished;
            FlowManager.Instance.OnTargetStateEnter += OnTargetStateEnter;
            ShowText(lesson.SearchForHorseInstructionKey);
            Search();
            // After a restart, the horse may already be close to the player.
            if (GameplaySystemsManager.GetSystem<CorrallingManager>() is not { } corralling
                || corralling.GetCorrallingHorseTransform()?.Owner.Get<Horse3DInstanceGameAI>() is not { } horse) return;
            OnHorseCorrallingStarted(horse);
            if (corralling.IsCorrallingActive()) OnHorseCorrallingActive(horse);
        }

        public Task End => m_end.Task.WaitAsync(m_run.Token);

        public void Dispose()
        {
            CorrallingManager.OnHorseNearbyEvent -= OnHorseNearby;
            CorrallingManager.OnHorseFoundEvent -= OnHorseFound;
            CorrallingManager.OnHorseCorrallingStartedEvent -= OnHorseCorrallingStarted;
            CorrallingManager.OnHorseCorrallingActiveEvent -= OnHorseCorrallingActive;
            CorrallingManager.OnHorseCorrallingInactiveEvent -= OnHorseCorrallingInactive;
            CorrallingManager.OnHorseCorrallingResetEvent -= OnHorseCorrallingResetOrFinished;
            CorrallingCinematic.OnCorrallingCinematicFinished -= OnCinematicFinished;
            if (FlowManager.Exists) FlowManager.Instance.OnTargetStateEnter -= OnTargetStateEnter;
            m_run.Cancel();
            m_run.Dispose();
            m_search = null;
            ShowText("");
        }

        void Search()
        {
            m_search?.Cancel();
            m_search = CancellationTokenSource.CreateLinkedTokenSource(m_run.Token);
            HandleWayfinderForLostPlayers(m_search.Token).Forget();
        }

        /// <summary>Shows the marker when the player has searched for long or rides away from the horse.</summary>
        async Task HandleWayfinderForLostPlayers(CancellationToken stop)
        {
            await Loop.Until(static () => BefriendingAIHorseManager.Instance is { AIHorses.Count: > 0 }, stop);
            var horse = BefriendingAIHorseManager.Instance!.AIHorses[0];
            double deadline = Clock.Time + m_lesson.ShowWayfinderIfNotFoundDuration;
            float threshold = m_lesson.ShowWayfinderIfDistanceRatioIncreasedBy * SquaredDistance(horse);
            await Loop.Until(() => !horse || SquaredDistance(horse) > threshold || Clock.Time > deadline, stop);
            if (!horse) return;
            m_wayfinderShownReason = SquaredDistance(horse) > threshold ? WayfinderShownReason.Distance : WayfinderShownReason.Time;
            var guide = new FTUEHorseWayfindable(horse, m_lesson.WayfinderSprite?.Invoke());
            WayfindingUI.RegisterWayfindable(guide);
            IsHorseMarked = true;
            try { await Loop.Until(() => !horse, stop); }
            finally
            {
                WayfindingUI.UnregisterWayfindable(guide);
                IsHorseMarked = false;
            }
        }

        static float SquaredDistance(Horse3DInstanceGameAI horse) =>
            Vector3.DistanceSquared(horse.Transform.Position, PlayerUtils.GetCurrentPosition() ?? default);

        void OnHorseNearby(ScoutedHorse horse)
        {
            m_wasNearby = true;
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.HorseNearby, $"{(int)m_wayfinderShownReason}");
            ShowText(m_lesson.BefriendHorseInstructionKey);
            ShowSlides(m_run.Token).Forget();
        }

        /// <summary>The game is paused while the player reads.</summary>
        async Task ShowSlides(CancellationToken stop)
        {
            await Loop.Delay(m_lesson.ShowCorrallingSlideDelay, TimeKind.Game, stop);
            // A film about the horse would stand still behind the explanation, and both would wait for the same press.
            await Loop.Until(static () => !CorrallingCinematic.IsFilmOn, stop);
            using var standstill = new TimeScaleGuard(0);
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.CorralPopUp, "");
            await new OnboardingSlidesAction(OnboardingSlides.Corralling).Perform(stop);
        }

        void OnHorseFound(Horse3DInstanceGameAI horse) => OnHorseCorrallingStarted(horse);

        /// <summary>
        /// From now on, the horse itself is marked. The explanation comes now if the player hasn't entered a circle on the map before: the
        /// horse can be found outside its circle, and riding horses with a certain trait know from the start where it is.
        /// </summary>
        void OnHorseCorrallingStarted(Horse3DInstanceGameAI horse)
        {
            if (!m_wasNearby && horse.ScoutedHorseModel is { } wild) OnHorseNearby(wild);
            m_search?.Cancel();
            ShowText(m_lesson.GetIntoRingInstructionKey);
            GameplaySystemsManager.GetSystem<CorrallingManager>()?.SetCorrallingDifficulty(m_lesson.CorrallingRingSizeMultiplier,
                m_lesson.CorrallingDurationMultiplier, m_lesson.CorrallingDecayMultiplier);
        }

        void OnHorseCorrallingActive(Horse3DInstanceGameAI horse) => ShowText(m_lesson.StayInRingInstructionKey);
        void OnHorseCorrallingInactive(Horse3DInstanceGameAI horse) => ShowText(m_lesson.GetIntoRingInstructionKey);

        void OnHorseCorrallingResetOrFinished(Horse3DInstanceGameAI horse)
        {
            if (horse.ScoutedHorseModel?.State == ScoutedHorseState.Befriended) m_waitingForBefriendCinematic = true;
            else Search();
        }

        void OnCinematicFinished(CorrallingCinematicType type)
        {
            if (!m_waitingForBefriendCinematic) return;
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.Corral_Success, "");
            m_end.TrySetResult();
        }

        void OnTargetStateEnter(FlowContext context)
        {
            if (MenuFrameOverlay.Instance is not { } frame) return;
            frame.FrameStateOverride = context.TargetActiveState?.Name == "ScoutScreen"
                ? m_lesson.ScoutScreenMenuFrameState : MenuFrameElements.None;
            frame.SetMenuFrameState(frame.FrameStateOverride.Value);
        }

        static void ShowText(string key) => FTUEMissionTextUI.SetStringKey(key);
    }
}

/// <summary>The marker for the first wild horse.</summary>
sealed class FTUEHorseWayfindable(Horse3DInstanceGameAI horse, Sprite? sprite) : IWayfindable
{
    Vector3 m_last;

    public Vector3 GetWayfindablePosition() => horse ? m_last = horse.Transform.Position : m_last;
    public Sprite? GetWayfinderSprite() => sprite;
    public bool ShowArrowWhenOnScreen() => true;
    public bool ShowWayfindableOnlyOffScreen() => false;
}

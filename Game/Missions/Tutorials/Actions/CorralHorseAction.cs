using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using static ScoutingSessionModel;

/// <summary>
/// Guides the player to the first wild horse until it is befriended. The instructions follow the player's progress, the circle is larger,
/// the progress doesn't decrease, the horse waits for the player, and after some time a marker shows the way.
/// </summary>
sealed class CorralHorseAction : ATutorialAction
{
    public string SearchForHorseInstructionKey { get; init; } = "";
    public string BefriendHorseInstructionKey { get; init; } = "";
    public string GetIntoRingInstructionKey { get; init; } = "";
    public string StayInRingInstructionKey { get; init; } = "";
    /// <summary>Replaces it when the horse has gained half of its trust.</summary>
    public string HalfWayInstructionKey { get; init; } = "";
    /// <summary>Shown in the ring while the player gallops. The heart doesn't fill meanwhile.</summary>
    public string SlowDownInstructionKey { get; init; } = "";
    /// <summary>Shown when the player has lost the horse; the marker appears immediately then.</summary>
    public string LostHorseInstructionKey { get; init; } = "";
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
    /// <summary>Seconds between finding the horse and the explanation.</summary>
    public float ShowCorrallingSlideDelay { get; init; } = 2;

    /// <summary>Seconds for which the request to slow down is shown at least.</summary>
    const float LeastReading = 2;
    /// <summary>Seconds after which the explanation opens even if the horse hasn't stopped.</summary>
    const float LongestHalt = 3;
    /// <summary>The gaits of the wild horse, so that a beginner can follow it calmly.</summary>
    const int Walk = 1, Trot = 2;

    /// <summary>Why the marker was shown, for analytics.</summary>
    enum WayfinderShownReason { None, Distance, Time }

    enum GuideReason { Search, Found, Lost }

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

    /// <summary>The state from the search until the end of the film.</summary>
    sealed class Run : IDisposable
    {
        readonly CorralHorseAction m_lesson;
        readonly TaskCompletionSource m_end = new();
        readonly CancellationTokenSource m_run;
        CancellationTokenSource? m_search;
        WayfinderShownReason m_wayfinderShownReason;
        bool m_waitingForBefriendCinematic, m_hasSeenFilm, m_hasShownSlides, m_isInRing;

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
            GuideToHorse(GuideReason.Search);
            CalmPlayer(m_run.Token).Forget();
            PraisePlayer(m_run.Token).Forget();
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

        void GuideToHorse(GuideReason reason)
        {
            m_search?.Cancel();
            m_search = CancellationTokenSource.CreateLinkedTokenSource(m_run.Token);
            HandleWayfinderForLostPlayers(reason, m_search.Token).Forget();
        }

        /// <summary>
        /// Shows the marker when the player has searched for long, rides away from the horse, or has lost it. When the horse was found, the
        /// marker only appears while it is out of the picture.
        /// </summary>
        async Task HandleWayfinderForLostPlayers(GuideReason reason, CancellationToken stop)
        {
            await Loop.Until(static () => BefriendingAIHorseManager.Instance is { AIHorses.Count: > 0 }, stop);
            var horse = BefriendingAIHorseManager.Instance!.AIHorses[0];
            double deadline = Clock.Time + m_lesson.ShowWayfinderIfNotFoundDuration;
            float threshold = m_lesson.ShowWayfinderIfDistanceRatioIncreasedBy * SquaredDistance(horse);
            while (true)
            {
                if (!horse) return;
                if (reason == GuideReason.Found) break;
                if (reason == GuideReason.Lost || SquaredDistance(horse) > threshold)
                    m_wayfinderShownReason = WayfinderShownReason.Distance;
                else if (Clock.Time > deadline) m_wayfinderShownReason = WayfinderShownReason.Time;
                else
                {
                    await Loop.NextFrame(stop);
                    continue;
                }
                break;
            }
            var guide = new FTUEHorseWayfindable(horse, m_lesson.WayfinderSprite?.Invoke(), reason == GuideReason.Found);
            WayfindingUI.RegisterWayfindable(guide);
            try { await Loop.Until(() => !horse, stop); }
            finally { WayfindingUI.UnregisterWayfindable(guide); }
        }

        static float SquaredDistance(Horse3DInstanceGameAI horse) =>
            Vector3.DistanceSquared(horse.Transform.Position, PlayerUtils.GetCurrentPosition() ?? default);

        void OnHorseNearby(ScoutedHorse horse)
        {
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.HorseNearby, $"{(int)m_wayfinderShownReason}");
            ShowText(m_lesson.BefriendHorseInstructionKey);
        }

        /// <summary>
        /// The game is paused while the player reads. The explanation comes after the film about the found horse, for which the rider stops
        /// anyway.
        /// </summary>
        async Task ShowSlides(CancellationToken stop)
        {
            await Loop.Delay(m_lesson.ShowCorrallingSlideDelay, TimeKind.Game, stop);
            // The explanation waits until a running film has ended.
            await Loop.Until(static () => CorrallingCinematic.Current == null && !FlowManager.Instance.IsTransitioning
                && HxWindow.Focused is GameScreen, stop);
            // Without a film, the horse stops here; otherwise it would gallop out of the circle before the player can react.
            GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.StopHorse(false);
            double until = Clock.Time + LongestHalt;
            await Loop.Until(() => PlayerUtils.GetCurrentSpeed() == 0 || Clock.Time > until, stop);
            using var standstill = new TimeScaleGuard(0);
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.CorralPopUp, "");
            await new OnboardingSlidesAction(OnboardingSlides.Corralling).Perform(stop);
        }

        void OnHorseFound(Horse3DInstanceGameAI horse)
        {
            m_hasSeenFilm = true;
            OnHorseCorrallingStarted(horse);
        }

        void OnHorseCorrallingStarted(Horse3DInstanceGameAI horse)
        {
            GuideToHorse(GuideReason.Found);
            ShowText(m_lesson.GetIntoRingInstructionKey);
            if (!m_hasShownSlides) ShowSlides(m_run.Token).Forget();
            m_hasShownSlides = true;
            GameplaySystemsManager.GetSystem<CorrallingManager>()?.SetCorrallingDifficulty(m_lesson.CorrallingRingSizeMultiplier,
                m_lesson.CorrallingDurationMultiplier, m_lesson.CorrallingDecayMultiplier);
            if (horse.Owner.Get<AIStateCorralling>() is { } mind)
                (mind.CorrallingActiveGait, mind.CorrallingWanderGait) = (Trot, Walk);
            // A riding horse with a trait that shows where wild horses are has found this one from the start.
            if (!m_hasSeenFilm) GameplaySystemsManager.GetSystem<CorrallingManager>()?.FoundCinematic?.Play(horse);
            m_hasSeenFilm = true;
        }

        void OnHorseCorrallingActive(Horse3DInstanceGameAI horse)
        {
            m_isInRing = true;
            ShowText(InRing);
        }

        void OnHorseCorrallingInactive(Horse3DInstanceGameAI horse)
        {
            m_isInRing = false;
            ShowText(m_lesson.GetIntoRingInstructionKey);
        }

        static bool IsHalfWay => GameplaySystemsManager.GetSystem<CorrallingManager>() is { } corralling
            && corralling.GetElapsedCorrallingTime() > corralling.GetTotalCorrallingTime() / 2;

        string InRing => IsHalfWay ? m_lesson.HalfWayInstructionKey : m_lesson.StayInRingInstructionKey;

        async Task PraisePlayer(CancellationToken stop)
        {
            await Loop.Until(() => m_isInRing && IsHalfWay && !IsHasty(), stop);
            ShowText(InRing);
        }

        /// <summary>Asks a player who gallops beside the horse to slow down. While the request is shown, the horse gains no trust.</summary>
        async Task CalmPlayer(CancellationToken stop)
        {
            while (true)
            {
                await Loop.Until(() => m_isInRing && IsHasty(), stop);
                ShowText(m_lesson.SlowDownInstructionKey);
                var corralling = GameplaySystemsManager.GetSystem<CorrallingManager>()!;
                float usual = corralling.BefriendingRateMultiplier;
                corralling.BefriendingRateMultiplier = 0;
                try
                {
                    await Loop.Delay(LeastReading, TimeKind.Game, stop);
                    await Loop.Until(() => !m_isInRing || !IsHasty(), stop);
                }
                finally { corralling.BefriendingRateMultiplier = usual; }
                if (m_isInRing) ShowText(InRing);
            }
        }

        static bool IsHasty() => MountHorseManager.Instance?.PlayerHorse.HorseController is { } horse
            && horse.CurrentSpeed > horse.ForwardGaits[^2].Speed + 1;

        void OnHorseCorrallingResetOrFinished(Horse3DInstanceGameAI horse)
        {
            m_isInRing = false;
            if (horse.ScoutedHorseModel?.State != ScoutedHorseState.Befriended)
            {
                ShowText(m_lesson.LostHorseInstructionKey);
                GuideToHorse(GuideReason.Lost);
                return;
            }
            ShowText("");
            m_waitingForBefriendCinematic = true;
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
sealed class FTUEHorseWayfindable(Horse3DInstanceGameAI horse, Sprite? sprite, bool onlyOffScreen) : IWayfindable
{
    /// <summary>Height of the marker above the ground, in metres: the horse is below it, even with its head up.</summary>
    const float AboveHead = 2.5f;

    Vector3 m_last;

    public Vector3 GetWayfindablePosition() => horse ? m_last = horse.Transform.Position + Vector3.UnitY * AboveHead : m_last;
    public Sprite? GetWayfinderSprite() => sprite;
    public bool ShowArrowWhenOnScreen() => !onlyOffScreen;
    public bool ShowWayfindableOnlyOffScreen() => onlyOffScreen;
}

using Hx.AI;
using Quorvik.Core.Logging;
using RiderMotion;

enum CorrallingCinematicType { FoundHorse, BefriendingHorse }

/// <summary>
/// Plays the cinematic in which the player finds or befriends a wild horse. The controls are blocked meanwhile, and two presses skip it.
/// However it ends, horses, controls and camera are restored.
/// </summary>
sealed class CorrallingCinematic : Component
{
    /// <summary>Below this speed in metres per second, the horse counts as standing.</summary>
    const float Standstill = 0.01f;
    /// <summary>After so many seconds, the film begins even if the horse can't come to a halt.</summary>
    const float LongestHalt = 10;
    static readonly Listeners<Action<CorrallingCinematicType>> s_finished = new();

    /// <summary>Distances in metres between the rider and the place of a found horse, in the order in which they are tried.</summary>
    static readonly float[] s_distances = [13, 10, 16];
    /// <summary>The same for its direction from the rider, in degrees.</summary>
    static readonly float[] s_angles = [0, 12, -12, 24, -24, 36, -36];
    /// <summary>The steepest slope between both, in metres per metre.</summary>
    const float Steepest = 0.25f;

    static CorrallingCinematic? s_current;

    readonly FilmPage m_page = new();
    SceneObject? m_views;
    CancellationTokenSource? m_cancellationTokenSource;

    /// <summary>Raised when a cinematic has ended or was skipped. Argument: its type.</summary>
    public static event Action<CorrallingCinematicType>? OnCorrallingCinematicFinished
    {
        add => s_finished.Add(value);
        remove => s_finished.Remove(value);
    }

    /// <summary>The cinematic that is playing; null if there is none.</summary>
    public static CorrallingCinematic? Current => s_current ? s_current : null;
    /// <summary>Whether a cinematic disturbs the ride, also during the seconds before it, while the horse is stopping.</summary>
    public static bool IsFilmOn => Current != null;

    public CorrallingCinematicType Type { get; init; }
    public required HxTimelineBinding TimelineBinding { get; init; }
    public SoundEvent? HeartFilledSfx { get; init; }
    public SoundEvent? BreathSfx { get; init; }
    /// <summary>For debugging: leaves the scene as it is at the end of the cinematic.</summary>
    public bool DebugDisableCleanup { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Skips the cinematic on the second press; the first one only shows a hint.</summary>
    public void SkipOnClick()
    {
        if (!TimelineBinding.IsPlaying() || !m_page.IsSecondPress()) return;
        m_page.HidePrompt();
        // Only in the next frame: with Escape or Start, the same press would otherwise also leave the ride.
        Run(async stop =>
        {
            await Loop.NextFrame(stop);
            m_cancellationTokenSource?.Cancel();
        });
    }

    public void Play(Horse3DInstanceGameAI? aiHorse)
    {
        if (aiHorse == null || !aiHorse || IsPlaying || MountHorseManager.Instance is not { } player) return;
        if (aiHorse.ScoutedHorseModel?.Horse is { } horse) m_page.Show(horse);
        IsPlaying = true;
        s_current = this;
        m_cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        PlayFilm(aiHorse, player, m_cancellationTokenSource).Forget();
    }

    protected override void OnCreate()
    {
        Owner.Add(m_page.Build(Type, SkipOnClick));
        GameManager.OnReloadGameplay += Break;
        GameManager.OnGameplayExited += Break;
    }

    protected override void OnDestroy() => Break();

    /// <summary>Cancels the cinematic because the ride ends or is paused.</summary>
    void Break() => m_cancellationTokenSource?.Cancel();

    async Task PlayFilm(Horse3DInstanceGameAI wild, MountHorseManager player, CancellationTokenSource skip)
    {
        using var reins = new DisableInputActionMapsScope();
        using var presses = new DisableUIInputScope("CorrallingCinematic");
        var habits = wild.Owner.Get<FreeHorseHabits>();
        FilmCast? cast = null;
        var home = default(FilmGround);
        bool hadMotor = wild.HorseController.CharacterMotor.Enabled, hadAlways = wild.Animator?.Always == true;
        try
        {
            await HaltHorses(wild, player, skip.Token);
            if (Type == CorrallingCinematicType.BefriendingHorse)
            {
                Audio.Once(HeartFilledSfx);
                await m_page.GrowHeart(skip.Token);
            }
            GameHUD.Current?.ShowHUD(false);
            presses.Dispose();
            wild.HorseController.CharacterMotor.Enabled = false;
            habits?.Enabled = false;
            wild.Animator?.Always = true;
            var rider = GameplaySystemsManager.GetSystem<GameManager>()?.PlayerAvatar?.Owner.Get<AvatarGestures>();
            cast = new(player.PlayerHorse, wild, rider);
            home = FilmGround.Of(cast.Ridden);
            // The film begins in the next frame, because all of this would make one frame too long.
            await Loop.NextFrame(skip.Token);
            if (Type == CorrallingCinematicType.FoundHorse) PlaceInView(cast, home);
            Bind(cast);
            m_page.Begin();
            TimelineBinding.Play();
            await TimelineBinding.Director!.Wait(skip.Token);
        }
        catch (OperationCanceledException)
        {
            Log.Info(LogID.GAMEPLAY_SYSTEMS, "Corralling cinematic skipped.");
            if (TimelineBinding.IsPlaying()) TimelineBinding.Stop();
            // Otherwise the horse would go on with its movement from the film.
            if (wild && cast != null) FilmCast.Begin(wild, "Move");
        }
        catch (Exception error) { Log.Exception(LogID.GAMEPLAY_SYSTEMS, "Error during corralling cinematic: {0}", error); }
        finally
        {
            m_page.End();
            HoldHorses(false);
            if (!DebugDisableCleanup)
            {
                GameHUD.Current?.ShowHUD(true);
                cast?.LetGo();
                if (wild)
                {
                    if (cast != null)
                    {
                        Return(cast, home);
                        wild.HorseController.OverridePositionAndRotation(wild.Transform.Position, wild.Transform.Rotation);
                    }
                    wild.HorseController.CharacterMotor.Enabled = hadMotor;
                    habits?.Enabled = true;
                    wild.Animator?.Always = hadAlways;
                    wild.AIController?.ResumeStateChanges();
                }
            }
            TimelineBinding.ClearAllBindings();
            ReturnView();
            m_views?.Destroy();
            Finish();
            if (m_cancellationTokenSource == skip) m_cancellationTokenSource = null;
            skip.Dispose();
        }
    }

    /// <summary>Waits until the player's horse stands, and stops the others.</summary>
    static async Task HaltHorses(Horse3DInstanceGameAI wild, MountHorseManager player, CancellationToken skip)
    {
        wild.AIController?.SuspendStateChanges();
        player.HorseController.SetTargetGaitIndex(0);
        HoldHorses(true);
        double until = Clock.Time + LongestHalt;
        await Loop.Until(() => PlayerUtils.GetCurrentSpeed() <= Standstill || Clock.Time > until, skip);
        player.PlayerHorse.HorseController.OverrideSpeed(0);
        wild.HorseController.OverrideSpeed(0);
    }

    /// <summary>Makes all horses of the valley stand still, so that none walks into the picture, or lets them go on.</summary>
    static void HoldHorses(bool hold)
    {
        foreach (var horse in BefriendingAIHorseManager.Instance?.AIHorses ?? [])
        {
            horse.AIController?.Enabled = !hold;
            if (hold) horse.HorseController.SetDesiredGaitIndex(0);
        }
    }

    /// <summary>
    /// Places a horse that was found ahead of the rider, so that the player sees it after the film. Where there is no room, it stays.
    /// </summary>
    static void PlaceInView(FilmCast cast, FilmGround rider)
    {
        const float eyes = 1.9f, back = 1.2f, isSide = 100;
        foreach (float away in s_distances)
            foreach (float angle in s_angles)
            {
                var place = rider.Around(angle, away, 0);
                var turn = rider.Turn(angle + isSide);
                if (MathF.Abs(place.Y - rider.Place.Y) > away * Steepest || rider.Blocked(place, turn, cast.WildSize) > 0
                    || FilmGround.Hidden(rider.Beside(new(0, eyes, 0)), place + Vector3.UnitY * back) > 0) continue;
                cast.Wild.HorseController!.OverridePositionAndRotation(place, turn);
                return;
            }
    }

    /// <summary>
    /// Moves the ridden horse back to where it was. If there was no room for the cinematic, it was played nearby, perhaps on the other side
    /// of a fence. A new friend is placed beside it, as its neck would go through the ridden horse when it lifts its head.
    /// </summary>
    void Return(FilmCast cast, FilmGround home)
    {
        if (!cast.Ridden || Type == CorrallingCinematicType.FoundHorse) return;
        bool isHome = FilmGround.Of(cast.Ridden).IsAt(home);
        if (!isHome) cast.Ridden.HorseController!.OverridePositionAndRotation(home.Place, home.Turn(0));
        foreach (float aside in (ReadOnlySpan<float>)[2, -2, 3, -3])
        {
            if (home.Blocked(home.At(aside, 0, 0), home.Turn(0), cast.WildSize) > 0) continue;
            cast.Wild.Transform.Place(home.At(aside, 0, 0), home.Turn(0));
            return;
        }
    }

    void Bind(FilmCast cast)
    {
        var director = TimelineBinding.Director!;
        Owner.Add(m_views = new("Views"));
        director.Timeline = Type == CorrallingCinematicType.FoundHorse ? FoundFilm.Build(cast, m_views, director, m_page.HideCard)
            : FriendshipFilm.Build(cast, m_views, director, m_page.ShowCaption, BreathSfx);
        TimelineBinding.BindCamera();
        TimelineBinding.BindModularCharacter("AIHorse", cast.Wild.ModularCharacter);
        TimelineBinding.BindActivation("AIActivation", cast.Wild.Owner);
        TimelineBinding.BindModularCharacter("PlayerHorse", cast.Ridden.ModularCharacter);
        TimelineBinding.BindActivation("PlayerActivation", cast.Ridden.Owner);
        TimelineBinding.BindModularCharacter("PlayerAvatar", cast.Rider?.Owner.Get<Avatar3DInstance>()?.ModularCharacter);
    }

    /// <summary>Cuts back to the riding camera. A blend would move the camera through the rider.</summary>
    static void ReturnView()
    {
        var eye = CameraManager.Exists ? CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) : null;
        var riding = GameplaySystemsManager.GetSystem<PlayerCameraManager>()?.HorseRidingCamera;
        if (!eye || !riding || eye!.Owner.Get<CameraDriver>() is not { } driver) return;
        driver.Force(riding);
        driver.Force(null);
    }

    /// <summary>Ends the cinematic. The controls are given back even if a listener of the event fails.</summary>
    void Finish()
    {
        try { s_finished.All?.Invoke(Type); }
        catch (Exception error) { Log.Exception(LogID.GAMEPLAY_SYSTEMS, "{0}", error); }
        IsPlaying = false;
        if (s_current == this) s_current = null;
    }

    [AtStart]
    static void Reset() => s_current = null;
}

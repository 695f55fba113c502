using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// Starts a conversation when the player rides up to the person to whom the task in the HUD leads: the horse slows down, and the
/// conversation begins at the halt. All others wait until the player presses the key.
/// </summary>
sealed class TalkArrival : Component
{
    const float Pause = 0.25f;
    /// <summary>The distance in metres at which the horse halts, and how quickly it slows down, in metres per second squared.</summary>
    const float Halt = 6, SlowsBy = 4.5f;
    /// <summary>
    /// Players who ride past the person at more than this distance, in metres, don't stop; at a canter, they must ride straight up.
    /// </summary>
    const float Beside = 8, Straight = 2.5f;
    /// <summary>Between trot and canter, in metres per second.</summary>
    const float Canter = 5;
    /// <summary>A player who halts at this distance in metres for some seconds has also arrived.</summary>
    const float Near = 10, Waits = 0.8f;
    /// <summary>
    /// The player must have been this far away, in metres, before a conversation starts by itself. So the next one at the same place
    /// doesn't follow at once, and no conversation opens at the beginning of a ride.
    /// </summary>
    const float Away = 16;
    /// <summary>In metres per frame; no horse is that fast.</summary>
    const float Jump = 3;
    /// <summary>
    /// The player is on the way to the person if they are nearer than this, in metres, and ride towards them within this angle, in
    /// degrees.
    /// </summary>
    const float Sight = 45, Towards = 50;
    /// <summary>In seconds: how long the horse has to stop, and how long it stays quiet after a conversation.</summary>
    const float LongestHalt = 4, Quiet = 5;
    const float Standstill = 0.1f;

    PointOfInterest? m_place;
    double m_nextSearch, m_haltsUntil, m_quietUntil;
    float m_away, m_standsFor;
    bool m_comes, m_hasTalked;
    /// <summary>Blocks the controls while the horse slows down and until the conversation is open.</summary>
    IDisposable? m_reins;

    /// <summary>True while the player is about to reach the person, and shortly after the conversation. Wild horses wait then.</summary>
    public static bool IsNear => Single<TalkArrival>.Instance is { } arrival && arrival.IsOnTheWay();

    protected override void OnCreate() => Single<TalkArrival>.Set(this);

    protected override void OnUpdate()
    {
        if (m_reins != null)
        {
            if (Clock.Time > m_haltsUntil || PlayerUtils.GetCurrentSpeed() <= Standstill) Talk();
            return;
        }
        if (Clock.Time >= m_nextSearch)
        {
            m_nextSearch = Clock.Time + Pause;
            if (FindPlace() is var place && place != m_place) (m_place, m_comes, m_standsFor) = (place, false, 0);
        }
        if (m_place == null || Clock.Scale <= 0 || HxWindow.Focused is not GameScreen || FlowManager.Instance.IsTransitioning) return;
        var way = PersonAt(m_place);
        float away = way.Length(), speed = PlayerUtils.GetCurrentSpeed();
        // After fast travel, for example, the player hasn't ridden up.
        if (away > Away || m_away - away > Jump) m_comes = away > Away;
        m_away = away;
        m_standsFor = away < Near && speed <= Standstill ? m_standsFor + Clock.Delta : 0;
        bool isThere = away <= Halt && speed <= Canter || m_standsFor >= Waits;
        if (!m_comes || !isThere && !MustSlowDown(way, speed)) return;
        m_comes = false;
        if (IsBusy()) return;
        m_reins = HxPlayerInput.Instance.ActionMaps[HxInputActionMap.Gameplay_Horse].Hold();
        m_haltsUntil = Clock.Time + LongestHalt;
        GameplaySystemsManager.GetSystem<PlayerGameHorseController>()?.SetTargetGaitIndex(0);
    }

    protected override void OnEnable()
    {
        if (m_hasTalked) m_quietUntil = Clock.Time + Quiet;
        m_hasTalked = false;
    }

    /// <summary>Also called when a conversation opens, because it hides the HUD.</summary>
    protected override void OnDisable()
    {
        m_hasTalked = ConversationPopup.CurrentConversationID.Length > 0;
        Release();
    }

    void Release()
    {
        m_reins?.Dispose();
        m_reins = null;
    }

    void Talk()
    {
        // The player may have pressed the key meanwhile, or opened something else.
        if (FlowManager.Instance.IsTransitioning) return;
        // The film about a befriended horse may have begun while this one slowed down. It moves both horses.
        if (HxWindow.Focused is GameScreen && !IsBusy() && m_place is { IsInteractable: true } place && PersonAt(place).Length() < Away)
            place.Interaction.Get<Interactable>()!.Interact();
        else Release();
    }

    /// <summary>Whether the player follows a wild horse, watches the film about it, or takes a photo.</summary>
    static bool IsBusy() => GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse != null
        || CorrallingCinematic.Current != null || GameplaySystemsManager.GetSystem<PhotoModeManager>() is { IsOpen: true };

    /// <summary>Whether a horse that begins to slow down now stops beside the person.</summary>
    static bool MustSlowDown(Vector3 way, float speed)
    {
        if (PlayerUtils.GetTransform() is not { } rider || Vector3.Dot(way, rider.Forward) <= 0) return false;
        float aside = Vector3.Cross(way, rider.Forward).Length();
        return aside < (speed > Canter ? Straight : Beside) && way.Length() < Halt + speed * speed / (2 * SlowsBy);
    }

    bool IsOnTheWay()
    {
        if (m_reins != null || Clock.Time < m_quietUntil) return true;
        if (!m_comes || m_place == null || PlayerUtils.GetTransform() is not { } rider) return false;
        var way = PersonAt(m_place);
        return way.Length() < Sight && MathF.Abs(Angles.Between(Angles.Heading(rider.Forward), Angles.Heading(way))) < Towards;
    }

    /// <summary>The way from the player to the person.</summary>
    static Vector3 PersonAt(PointOfInterest place) =>
        (place.Interaction.Get<Interactable>()!.ButtonPosition!.Position - (PlayerUtils.GetCurrentPosition() ?? default)) with { Y = 0 };

    /// <summary>Returns where somebody waits for the task that the HUD shows; null if the player has something else to do.</summary>
    static PointOfInterest? FindPlace()
    {
        if (!GameManager.IsBefriendingMode() || !HxTutorialManager.Instance.IsFTUEComplete()) return null;
        StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out var task, out _);
        if (task == null) return null;
        foreach (string id in StoryManager.Instance.PlacesOf(task))
            foreach (var point in PointOfInterestManager.Instance.GetPointOfInterestInstances(id) ?? [])
                if (point is { IsInteractable: true, PoiType: PointOfInterest.POIType.Goto, ConvoID.Length: > 0 }) return point;
        return null;
    }
}

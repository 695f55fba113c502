/// <summary>
/// Keeps the favourite spot below the hand as soon as the hand is close to it: while the horse turns, lowers its neck, and the camera moves
/// closer.
/// </summary>
sealed class FavouritePatCameraZoom : Component
{
    /// <summary>How many seconds the camera lags behind the spot, and behind the middle of the horse during the search.</summary>
    static readonly Vector2 s_atSpot = new(0.15f), s_atHorse = new(0.5f);

    /// <summary>The nose of a standing riding horse.</summary>
    static readonly Vector3 s_nose = new(0, 1.69f, 1.34f);
    /// <summary>How far the nose may be from the middle of the picture, as a share of its width, and the range for a still camera.</summary>
    const float FarthestNose = 0.46f, Stillness = 0.03f;

    readonly SceneObject m_sweetSpotProxy = new("SweetSpotZoomProxy");
    SkinPlace m_nose;
    float m_currentWeight;
    bool m_memberAdded;

    public required HorseCareMinigameFavouritePat Minigame { get; init; }
    public required TargetGroup TargetGroup { get; init; }
    /// <summary>What the camera looks at during the search.</summary>
    public required Transform Middle { get; init; }
    /// <summary>Determines where in the picture the target is.</summary>
    public required Compose Framing { get; init; }
    /// <summary>The view that moves closer.</summary>
    public required CareView View { get; init; }
    public float SweetSpotMemberWeight { get; init; } = 3;
    public float SweetSpotMemberRadius { get; init; } = 0.1f;
    public float ZoomInSpeed { get; init; } = 4;
    public float ZoomOutSpeed { get; init; } = 2;

    protected override void OnCreate()
    {
        Owner.Add(m_sweetSpotProxy);
        LookAtHorse();
        Minigame.OnMiniGameStart += LookAtHorse;
        Minigame.OnMinigameComplete += LookAtHorse;
    }

    protected override void OnDisable()
    {
        LookAtHorse();
        m_currentWeight = 0;
    }

    protected override void OnUpdate()
    {
        bool isRunning = Minigame.IsRunning && !Minigame.Manager.TransitionActive;
        // While the hand is far away from the spot, the camera mustn't reveal where it is.
        var (target, speed) = !isRunning || !Minigame.CanScratchSweetSpot ? (0, ZoomOutSpeed)
            : Minigame.ScratchingSweetSpot ? (SweetSpotMemberWeight, ZoomInSpeed) : (1, ZoomOutSpeed);
        // The player also wants to see the horse's face.
        if (m_memberAdded && isRunning && NoseFromMiddle() is > FarthestNose - Stillness and var nose)
            target = nose > FarthestNose ? 0 : MathF.Min(target, m_currentWeight);
        m_currentWeight += (target - m_currentWeight) * Math.Clamp(speed * Clock.RealDelta, 0, 1);
        View.Closer = Math.Clamp(m_currentWeight / SweetSpotMemberWeight, 0, 1);
        if (!isRunning) LookAtHorse();
        else if (Minigame.HasFoundArea) LookAtSpot();
    }

    void LookAtSpot()
    {
        if (Minigame.Progress < 1) m_sweetSpotProxy.Transform.Position = Minigame.SpotPosition;
        if (m_memberAdded) return;
        m_memberAdded = true;
        m_nose = Minigame.Manager.Place.Touch.Near(s_nose);
        var seen = Minigame.Manager.Place.Eye.ToViewport(Minigame.SpotPosition);
        (Framing.Screen, Framing.Damping) = (new(seen.X, seen.Y), s_atSpot);
        TargetGroup.Remove(Middle);
        TargetGroup.Set(m_sweetSpotProxy.Transform, SweetSpotMemberWeight, SweetSpotMemberRadius);
    }

    float NoseFromMiddle()
    {
        var place = Minigame.Manager.Place;
        return MathF.Abs(place.Eye.ToViewport(place.Touch.Locate(m_nose).Place).X - 0.5f);
    }

    void LookAtHorse()
    {
        m_memberAdded = false;
        (Framing.Screen, Framing.Damping) = (new(0.5f), s_atHorse);
        TargetGroup.Remove(m_sweetSpotProxy.Transform);
        TargetGroup.Set(Middle, 1, 1);
    }
}

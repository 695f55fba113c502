/// <summary>Moves the camera slightly towards the scratched place, and closer when it is the right one.</summary>
sealed class FavouritePatCameraZoom : Component
{
    readonly SceneObject m_sweetSpotProxy = new("SweetSpotZoomProxy");
    float m_currentWeight;
    bool m_memberAdded;

    public required HorseCareMinigameFavouritePat Minigame { get; init; }
    public required TargetGroup TargetGroup { get; init; }
    /// <summary>The view that moves closer.</summary>
    public required CareView View { get; init; }
    public float SweetSpotMemberWeight { get; init; } = 3;
    public float SweetSpotMemberRadius { get; init; } = 0.1f;
    public float ZoomInSpeed { get; init; } = 4;
    public float ZoomOutSpeed { get; init; } = 2;

    protected override void OnCreate()
    {
        Owner.Add(m_sweetSpotProxy);
        Minigame.OnMiniGameStart += RemoveMember;
        Minigame.OnMinigameComplete += RemoveMember;
    }

    protected override void OnDisable()
    {
        RemoveMember();
        m_currentWeight = 0;
    }

    protected override void OnUpdate()
    {
        if (Minigame.Manager.TransitionActive || !Minigame.IsRunning)
        {
            RemoveMember();
            return;
        }
        if (Minigame.Progress < 1) m_sweetSpotProxy.Transform.Position = Minigame.SpotPosition;
        var (target, speed) = Minigame.ScratchingSweetSpot ? (SweetSpotMemberWeight, ZoomInSpeed) : (1, ZoomOutSpeed);
        // While the hand is far away from the spot, the camera mustn't reveal where it is.
        if (!Minigame.CanScratchSweetSpot) target = 0;
        m_currentWeight += (target - m_currentWeight) * Math.Clamp(speed * Clock.RealDelta, 0, 1);
        View.Closer = Math.Clamp(m_currentWeight / SweetSpotMemberWeight, 0, 1);
        if (m_currentWeight <= 0.01f)
        {
            RemoveMember();
            return;
        }
        TargetGroup.Set(m_sweetSpotProxy.Transform, m_currentWeight, SweetSpotMemberRadius);
        m_memberAdded = true;
    }

    void RemoveMember()
    {
        if (m_memberAdded) TargetGroup.Remove(m_sweetSpotProxy.Transform);
        m_memberAdded = false;
    }
}

/// <summary>Lets the camera lean towards the favourite spot, and move closer while it is scratched.</summary>
sealed class FavouritePatCameraZoom : Component
{
    /// <summary>Below this weight, the spot doesn't influence the camera.</summary>
    const float LeastWeight = 0.01f;

    readonly SceneObject m_sweetSpotProxy = new("SweetSpotZoomProxy");
    float m_currentWeight;

    public required HorseCareMinigameFavouritePat Minigame { get; init; }
    /// <summary>What the camera looks at. It also contains the middle of the horse.</summary>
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
        Minigame.OnMiniGameStart += LeaveGroup;
        Minigame.OnMinigameComplete += LeaveGroup;
    }

    protected override void OnDisable()
    {
        LeaveGroup();
        m_currentWeight = 0;
    }

    protected override void OnUpdate()
    {
        if (!Minigame.IsRunning || Minigame.Manager.TransitionActive)
        {
            LeaveGroup();
            return;
        }
        if (Minigame.Progress < 1) m_sweetSpotProxy.Transform.Position = Minigame.SpotPosition;
        var (target, speed) = Minigame.ScratchingSweetSpot ? (SweetSpotMemberWeight, ZoomInSpeed) : (1, ZoomOutSpeed);
        m_currentWeight += (target - m_currentWeight) * Math.Clamp(speed * Clock.RealDelta, 0, 1);
        View.Closer = Math.Clamp((m_currentWeight - 1) / (SweetSpotMemberWeight - 1), 0, 1);
        if (m_currentWeight > LeastWeight) TargetGroup.Set(m_sweetSpotProxy.Transform, m_currentWeight, SweetSpotMemberRadius);
        else LeaveGroup();
    }

    void LeaveGroup() => TargetGroup.Remove(m_sweetSpotProxy.Transform);
}

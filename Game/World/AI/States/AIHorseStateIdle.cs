namespace Hx.AI;

/// <summary>Stands around, and runs away if the player comes too near.</summary>
sealed class AIHorseStateIdle : AAIHorseState
{
    bool m_isPlayerNearby;

    public float PlayerFleeProximity { get; init; } = 15;
    /// <summary>Null for a horse that doesn't run away.</summary>
    public BehaviourProfile? FleeProfile { get; set; }

    public override AIStateType GetStateType() => AIStateType.Idle;

    public override void Init(AIGameHorseController aiHorseController)
    {
        base.Init(aiHorseController);
        ProximityManager.Instance.RegisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnPlayerProximityChanged,
            PlayerFleeProximity);
    }

    public override void UpdateState() => UpdateBehaviorProfile();

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterProximityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnPlayerProximityChanged);
    }

    /// <summary>Called for all horses, so the others are ignored.</summary>
    void OnPlayerProximityChanged(Horse3DInstanceGameAI horse, ProximityState state)
    {
        if (horse.AIController == AiHorseController) m_isPlayerNearby = state == ProximityState.IsInside;
    }

    void UpdateBehaviorProfile() => m_activeProfile = m_isPlayerNearby && FleeProfile != null ? FleeProfile : DefaultProfile;
}

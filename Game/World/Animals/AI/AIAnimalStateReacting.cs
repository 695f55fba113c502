namespace Hx.Animals.AI;

/// <summary>Looks at the player and waits some time to be greeted.</summary>
sealed class AIAnimalStateReacting : AAIAnimalState
{
    static readonly NameId s_aware = "Aware";

    float m_waitTimer;

    /// <summary>In seconds.</summary>
    public float WaitDuration { get; init; } = 10;

    public override AIStateType GetStateType() => AIStateType.Aware;

    public override void OnStateEnter()
    {
        m_waitTimer = 0;
        AiAnimalController.Animator?.SetValue(s_aware, true);
    }

    public override void OnStateExit() => AiAnimalController.Animator?.SetValue(s_aware, false);

    public override void UpdateState()
    {
        if (!Animal.WithinPlayerAwareRadius) AiAnimalController.ChangeState(AIStateType.Idle);
        m_waitTimer += Clock.Step;
        if (m_waitTimer < WaitDuration) return;
        AiAnimalController.ChangeState(AIStateType.Idle);
        Animal.TriggerInteractionCooldown();
    }
}

/// <summary>Reacts to a greeting.</summary>
sealed class AIAnimalStateInteracting : AAIAnimalState
{
    static readonly NameId s_reaction = "Reaction";

    float m_interactingTimer;
    bool m_clipLengthObtained;

    public SceneObject? InteractParticle { get; init; }
    /// <summary>Duration in seconds, used if the length of the animation is unknown.</summary>
    public float BaseInteractingTime { get; init; } = 3;

    public override AIStateType GetStateType() => AIStateType.Interacting;

    public override void OnStateEnter()
    {
        AiAnimalController.Animator?.Fire(s_reaction);
        InteractParticle?.Active = true;
        (m_interactingTimer, m_clipLengthObtained) = (BaseInteractingTime, false);
    }

    public override void UpdateState()
    {
        if (!m_clipLengthObtained)
        {
            if (AiAnimalController.Animator?.Next()?.Clip is { } clip) m_interactingTimer = clip.Length;
            m_clipLengthObtained = true;
        }
        m_interactingTimer -= Clock.Step;
        if (m_interactingTimer < 0) AiAnimalController.ChangeState(AIStateType.Roaming);
    }

    public override void OnStateExit() => InteractParticle?.Active = false;
}

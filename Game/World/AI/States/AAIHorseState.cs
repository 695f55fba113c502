namespace Hx.AI;

/// <summary>Base class of a horse's states. The profile determines how the horse moves meanwhile.</summary>
abstract class AAIHorseState : Component, IAIState<AIStateType>
{
    protected BehaviourProfile? m_activeProfile;

    public required BehaviourProfile DefaultProfile { get; set; }
    public AIGameHorseController AiHorseController { get; private set; } = null!;

    public virtual void Init(AIGameHorseController aiHorseController) => AiHorseController = aiHorseController;
    public abstract AIStateType GetStateType();
    public virtual void OnStateEnter() => m_activeProfile = DefaultProfile;
    public virtual void OnStateExit() { }
    /// <summary>Called in each physics step before the horse steers.</summary>
    public virtual void UpdateState() { }
    public virtual bool IsGaitSpeedControlled() => m_activeProfile!.IsGaitSpeedControlled;
    public virtual int GetGaitSpeedLimit() => m_activeProfile!.GaitSpeedLimit;
    public virtual float GetSpeedLimit() => m_activeProfile!.SpeedLimit;

    public BehaviourProfile? GetActiveProfile() => m_activeProfile;
    public T? GetDesire<T>() where T : AAISteeringDesire => m_activeProfile?.GetDesire<T>();
    public bool HasDesire<T>() where T : AAISteeringDesire => GetDesire<T>() != null;
}

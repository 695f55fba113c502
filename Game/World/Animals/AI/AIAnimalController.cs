using Hx.AI;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Hx.Animals.AI;

/// <summary>Controls an animal: it is in one state at a time, and its animation shows the gait for its speed.</summary>
sealed class AIAnimalController : Component
{
    static readonly NameId s_speed = "Speed", s_steer = "Steer";

    bool m_hasSpeedParam, m_hasSteerParam;
    float m_steer;

    public required NavAgent AnimalNavMeshAgent { get; init; }
    /// <summary>The states are components of the same object.</summary>
    public SerializableDictionary<AIStateType, AAIAnimalState> StateMachine { get; init; } = [];
    public AIStateType InitialState { get; init; }
    public Animator? Animator { get; init; }
    /// <summary>From the slowest to the fastest.</summary>
    public AnimalGaitStats[] GaitSpeeds { get; init; } = [];
    /// <summary>Degrees per second on the ground.</summary>
    public float TurnSpeed { get; init; } = 20;
    /// <summary>The animation gait while the animal turns.</summary>
    public int TurnGait { get; init; } = 1;
    public AAnimal? Animal { get; private set; }

    /// <summary>The current state, or the one that follows as soon as state changes are allowed again.</summary>
    public AIStateType CurrentState => States.Next;
    public AIStateType GetCurrentStateType() => States.Type;
    /// <summary>True while it flies or is about to land.</summary>
    public bool IsInAir => TryGetStateForType(AIStateType.Flying) is AIAnimalStateFlying { IsInAir: true };

    AIStates<AIStateType, AAIAnimalState> States => field ??= new(StateMachine, InitialState);

    public void Init(AAnimal animal)
    {
        Animal = animal;
        foreach (var state in StateMachine.Values) state.Init(this);
        (m_hasSpeedParam, m_hasSteerParam) = (Animator?.Has(s_speed) == true, Animator?.Has(s_steer) == true);
        ChangeState(InitialState);
    }

    public void ChangeState(AIStateType newState)
    {
        if (!States.Change(newState))
            Log.Error(LogID.ANIMALS, "Invalid AI Animal State Requested [{0}] for {1}", newState, Animal?.Owner.Name);
    }

    /// <summary>Must be called in each physics step.</summary>
    public void OnSystemFixedUpdate()
    {
        if (States.Current is not { } state) return;
        state.UpdateState();
        UpdateMovementAnimation();
    }

    public bool HasState(AIStateType type) => StateMachine.ContainsKey(type);
    public AAIAnimalState? TryGetStateForType(AIStateType type) => StateMachine.GetValueOrDefault(type);

    /// <summary>
    /// Keeps the current state. The last state that is asked for meanwhile becomes active when state changes are allowed again.
    /// </summary>
    public void SuspendStateChanges() => States.Suspend();

    public void ResumeStateChanges() => ChangeState(States.Resume());

    /// <summary>Changes to this state, whichever was asked for meanwhile.</summary>
    public void ResumeStateChanges(AIStateType stateOverride)
    {
        States.Resume();
        ChangeState(stateOverride);
    }

    /// <summary>From -1 to 1; 0 is straight ahead.</summary>
    public void SetSteerValue(float value) => m_steer = value;

    public int GetAnimationGaitFromVelocity()
    {
        float speed = AnimalNavMeshAgent.Velocity.LengthSquared();
        int gait = 0;
        if (float.IsNaN(speed)) return gait;
        foreach (var (index, least) in GaitSpeeds)
        {
            if (speed < least * least) return gait;
            gait = index;
        }
        return gait;
    }

    void UpdateMovementAnimation()
    {
        if (!Animator) return;
        if (m_hasSteerParam) Animator.SetValue(s_steer, m_steer);
        if (m_hasSpeedParam) Animator.SetValue(s_speed, m_steer != 0 ? TurnGait : GetAnimationGaitFromVelocity());
    }

    /// <summary>The index of a gait, and the speed in metres per second from which it is used.</summary>
    public readonly record struct AnimalGaitStats(int AnimationGaitIndex, float SpeedRequirement);
}

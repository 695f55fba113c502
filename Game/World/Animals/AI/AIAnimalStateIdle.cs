using Quorvik.Core;

namespace Hx.Animals.AI;

/// <summary>Stays where it is for a while, and looks up when the player comes near.</summary>
sealed class AIAnimalStateIdle : AAIAnimalState
{
    float m_idleTimer;

    /// <summary>In seconds.</summary>
    public float MinIdleTime { get; init; } = 5;
    public float MaxIdleTime { get; init; } = 15;

    public override AIStateType GetStateType() => AIStateType.Idle;
    public override void OnStateEnter() => m_idleTimer = new FloatRange(MinIdleTime, MaxIdleTime).Random;

    public override void UpdateState()
    {
        m_idleTimer -= Clock.Step;
        if (NoticesRider) AiAnimalController.ChangeState(AIStateType.Aware);
        else if (m_idleTimer <= 0) AiAnimalController.ChangeState(AIStateType.Roaming);
    }
}

/// <summary>Stays where it is for a while and then changes to a random state. Ignores the player.</summary>
sealed class AIRandomizedStateIdle : AAIAnimalState
{
    float m_idleTimer, m_rotation;

    public FloatRange IdleTime { get; init; } = new(5, 15);
    /// <summary>The probability of each state relative to the others.</summary>
    public SerializableDictionary<AIStateType, float> StateWeights { get; init; } = [];
    /// <summary>An object that rotates slowly while the animal waits.</summary>
    public Transform? MovingObject { get; init; }
    /// <summary>Degrees per second.</summary>
    public float RotationSpeed { get; init; } = 1;

    public override AIStateType GetStateType() => AIStateType.Idle;
    public override void OnStateEnter() => m_idleTimer = IdleTime.Random;

    public override void UpdateState()
    {
        m_idleTimer -= Clock.Step;
        if (m_idleTimer <= 0) AiAnimalController.ChangeState(GetRandomState());
        if (!MovingObject) return;
        m_rotation = (m_rotation + RotationSpeed * Clock.Step) % 360;
        MovingObject.LocalRotation = Angles.Yaw(m_rotation);
    }

    /// <summary>Returns a random state. Weights are rounded down to hundredths.</summary>
    internal AIStateType GetRandomState()
    {
        int total = 0;
        foreach (float weight in StateWeights.Values) total += (int)(weight * 100);
        int draw = total > 0 ? Chance.Random.Next(total) : 0, sum = 0;
        foreach (var (state, weight) in StateWeights)
        {
            sum += (int)(weight * 100);
            if (sum >= draw) return state;
        }
        return AIStateType.Idle;
    }
}

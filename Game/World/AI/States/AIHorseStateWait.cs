namespace Hx.AI;

/// <summary>Stands until the race begins.</summary>
sealed class AIHorseStateWait : AAIHorseState
{
    public override AIStateType GetStateType() => AIStateType.Idle;
}

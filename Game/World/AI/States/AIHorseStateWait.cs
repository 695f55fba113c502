/// <summary>Stands until a race begins.</summary>
sealed class AIHorseStateWait : AAIHorseState
{
    public override AIStateType GetStateType() => AIStateType.Idle;
}

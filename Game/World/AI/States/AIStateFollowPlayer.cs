/// <summary>Comes along with a rider whom it trusts.</summary>
sealed class AIStateFollowPlayer : AAIHorseState
{
    public override AIStateType GetStateType() => AIStateType.FollowPlayer;
}

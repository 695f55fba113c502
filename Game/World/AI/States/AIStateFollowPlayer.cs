namespace Hx.AI;

/// <summary>Follows the player after it was befriended.</summary>
sealed class AIStateFollowPlayer : AAIHorseState
{
    public override AIStateType GetStateType() => AIStateType.FollowPlayer;
}

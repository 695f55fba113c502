/// <summary>Follows the player after it was befriended.</summary>
sealed class AIStateFollowPlayer : AAIHorseState
{
    /// <summary>The distance in metres, and the speed in m/s below which the rider counts as waiting.</summary>
    const float Beside = 8, Waits = 1;

    public override AIStateType GetStateType() => AIStateType.FollowPlayer;

    /// <summary>Near a waiting rider, the horse only walks. When it cantered aside after the film, it seemed to flee.</summary>
    public override int GetGaitSpeedLimit() =>
        MountHorseManager.Instance?.PlayerHorse.HorseController is { CurrentSpeed: < Waits } player
        && Vector3.Distance(player.GetCurrentPosition(), AiHorseController.HorseController!.GetCurrentPosition()) < Beside
            ? 1 : base.GetGaitSpeedLimit();
}

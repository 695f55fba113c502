/// <summary>Comes along with a rider whom it trusts.</summary>
sealed class AIStateFollowPlayer : AAIHorseState
{
    /// <summary>Metres, and metres a second of a rider who waits.</summary>
    const float Beside = 8, Waits = 1;

    public override AIStateType GetStateType() => AIStateType.FollowPlayer;

    /// <summary>Beside a rider who waits it only walks: to make room after their film it cantered off, and seemed to flee.</summary>
    public override int GetGaitSpeedLimit() =>
        MountHorseManager.Instance?.PlayerHorse.HorseController is { CurrentSpeed: < Waits } player
        && Vector3.Distance(player.GetCurrentPosition(), AiHorseController.HorseController!.GetCurrentPosition()) < Beside
            ? 1 : base.GetGaitSpeedLimit();
}

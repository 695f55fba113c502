/// <summary>A wish that has to do with the other horses.</summary>
abstract class AHerdDesire : AAISteeringDesire
{
    static readonly IReadOnlyList<Horse3DInstanceGameAI> s_none = [];

    /// <summary>All horses without a player that are on the same ride.</summary>
    protected static IReadOnlyList<Horse3DInstanceGameAI> Herd =>
        (GameManager.GetCurrentGameMode() == GameMode.FlagChase ? FlagChaseAIManager.Instance?.AIHorses
            : BefriendingAIHorseManager.Instance?.AIHorses) ?? s_none;
}

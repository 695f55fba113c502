namespace Hx.AI;

/// <summary>Base class of desires that depend on the other horses.</summary>
abstract class AHerdDesire : AAISteeringDesire
{
    static readonly IReadOnlyList<Horse3DInstanceGameAI> s_none = [];

    /// <summary>All horses of the current ride except the player's.</summary>
    protected static IReadOnlyList<Horse3DInstanceGameAI> Herd =>
        (GameManager.GetCurrentGameMode() == GameMode.FlagChase ? FlagChaseAIManager.Instance?.AIHorses
            : BefriendingAIHorseManager.Instance?.AIHorses) ?? s_none;
}

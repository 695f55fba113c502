using Quorvik.Core;

/// <summary>Will send challengers into the valley.</summary>
sealed class NPCChallengerManager : SceneSingleton<NPCChallengerManager>, ISingletonInitialiser
{
    /// <summary>The player has taken up a challenge.</summary>
    public bool HasCurrentChallenge => false;

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Those who wait in the valley.</summary>
    public IReadOnlyList<NPCChallenger.NPCChallengerData> PersistentChallengers => [];

    /// <summary>The challenge that was accepted is off.</summary>
    public void ClearCurrentChallenger() { }
}

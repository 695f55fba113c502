using Quorvik.Core;
using static NPCChallenger;

/// <summary>Knows the strangers who wait in the valley, and the challenge that the player has accepted. Nothing of it is saved.</summary>
sealed partial class NPCChallengerManager : SceneSingleton<NPCChallengerManager>, ISingletonInitialiser
{
    readonly List<NPCChallengerData> m_persistentChallengers = [];
    NPCChallengerData? m_currentChallenger;

    /// <summary>Those who wait in the valley, one for each kind of ride; they are still there after a race.</summary>
    public IReadOnlyList<NPCChallengerData> PersistentChallengers => m_persistentChallengers;
    public NPCChallengerData? CurrentChallenger => m_currentChallenger;
    /// <summary>The player has taken up a challenge.</summary>
    public bool HasCurrentChallenge => m_currentChallenger != null;

    public Task<bool> Initialise()
    {
        ChallengerCommands.Add();
        return Task.FromResult(true);
    }

    /// <summary>Whether this race is the challenge that was accepted.</summary>
    public bool IsCurrentChallenge(GameMode mode, string eventID) => m_currentChallenger?.IsChallenge(mode, eventID) == true;
    public bool IsCurrentChallengeCompleted(GameMode mode, string eventID, int stars) =>
        IsCurrentChallenge(mode, eventID) && stars >= GetCurrentChallengerStarGoal();
    /// <summary>In stars; -1 without a challenge.</summary>
    public int GetCurrentChallengerStarGoal() => m_currentChallenger?.StarGoal ?? -1;

    /// <summary>Who waits in the valley with a challenge of this kind.</summary>
    public NPCChallengerData? GetExistingChallengeData(GameMode mode)
    {
        foreach (var one in m_persistentChallengers)
            if (one.GameMode == mode) return one;
        return null;
    }

    /// <summary>One of a kind that is there already changes nothing.</summary>
    public void RegisterChallengerData(NPCChallengerData challenger)
    {
        if (!m_persistentChallengers.Contains(challenger)) m_persistentChallengers.Add(challenger);
    }

    public void DeregisterChallengerData(NPCChallengerData challenger) => m_persistentChallengers.Remove(challenger);

    /// <summary>The stranger knows it, in the valley and after the next ride.</summary>
    public void UpdateCurrentChallengeState(GameMode mode, ChallengeState state)
    {
        GameplaySystemsManager.GetSystem<NPCChallengerToyManager>()?.UpdateChallengerState(mode, state);
        for (int i = 0; i < m_persistentChallengers.Count; i++)
            if (m_persistentChallengers[i].GameMode == mode)
                m_persistentChallengers[i] = m_persistentChallengers[i] with { ChallengeEntered = state };
        if (m_currentChallenger is { } current && current.GameMode == mode) m_currentChallenger = current with { ChallengeEntered = state };
        if (state is ChallengeState.Entered or ChallengeState.Completed) GameState.Instance.WorldState.HasAcceptedChallengerOffer = true;
    }

    /// <summary>The challenge that was accepted is off.</summary>
    public void ClearCurrentChallenger() => m_currentChallenger = null;
}

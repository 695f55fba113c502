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

    public NPCChallenger.NPCChallengerData? CurrentChallenger => null;
    /// <summary>Whether this race is the challenge that was accepted.</summary>
    public bool IsCurrentChallenge(GameMode mode, string eventID) => false;
    public bool IsCurrentChallengeCompleted(GameMode mode, string eventID, int stars) => false;
    /// <summary>In stars; -1 without a challenge.</summary>
    public int GetCurrentChallengerStarGoal() => -1;
    public RewardItemList GetRewardsForCurrentChallenge() => new();
    /// <summary>What so many stars bring; null for nothing.</summary>
    public RewardItemList? GetRewards(GameMode mode, int stars) => null;
    public void UpdateCurrentChallengeState(GameMode mode, NPCChallenger.ChallengeState state) { }
    /// <summary>Who waits in the valley with a challenge of this kind.</summary>
    public NPCChallenger.NPCChallengerData? GetExistingChallengeData(GameMode mode) => null;
    /// <summary>Whoever leaves the accepted challenge comes back to where the challenger waits.</summary>
    public void TrySetBackOverride(GameMode mode, string eventID) { }
    public void ClearBackOverride(GameMode mode, string eventID) { }

    /// <summary>Gives what the challenger has promised, and adds it to the list.</summary>
    public void AddChallengeRewards(GameMode mode, PlayerHorseModel? horse, string eventID, int stars, RewardItemList rewards) { }

    /// <summary>Back to where the challenger waits.</summary>
    public Task ReturnToGame() => Task.CompletedTask;
}

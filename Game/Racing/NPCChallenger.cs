/// <summary>Will wait in the valley for somebody to race with.</summary>
static class NPCChallenger
{
    public enum ChallengeState { UNKNOWN = -1, Unentered = 1, Entered, Completed }

    /// <summary>One waits for each kind of ride.</summary>
    /// <param name="StarGoal">What the player has to reach, in stars.</param>
    /// <param name="EnvironmentReward">What grows where the challenger waits.</param>
    public readonly record struct NPCChallengerData(GameMode GameMode, int StarGoal = -1, RewardItem? EnvironmentReward = null);
}

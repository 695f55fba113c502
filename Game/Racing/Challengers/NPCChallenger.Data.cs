partial class NPCChallenger
{
    public enum ChallengeState { UNKNOWN = -1, Unentered = 1, Entered, Completed }

    /// <summary>Who waits, and for what. There is one for each kind of ride, so two of the same kind are equal.</summary>
    public readonly record struct NPCChallengerData
    {
        public HorseModel? HorseModel { get; init; }
        public AvatarModel? AvatarModel { get; init; }
        public NPCChallengerSpawnPoint? SpawnPoint { get; init; }
        public GameMode GameMode { get; init; }
        /// <summary>The course, or the competition.</summary>
        public string EventID { get; init; }
        /// <summary>The tags that a barrel race or a flag chase asks for; null for none.</summary>
        public string? EventData { get; init; }
        /// <summary>What the player has to reach, in stars.</summary>
        public int StarGoal { get; init; }
        public ChallengeState ChallengeEntered { get; init; }
        public NPCChallengerInteractionManager.ChosenChatLines ChatLines { get; init; }
        /// <summary>What grows where the stranger waits.</summary>
        public RewardItem? EnvironmentReward { get; init; }

        public bool IsChallenge(GameMode mode, string eventID) => GameMode == mode && EventID == eventID;
        public bool Equals(NPCChallengerData other) => GameMode == other.GameMode;
        public override int GetHashCode() => (int)GameMode;
    }
}

/// <summary>The state of a challenge, and the data from which a challenger is created.</summary>
partial class NPCChallenger
{
    public enum ChallengeState { UNKNOWN = -1, Unentered = 1, Entered, Completed }

    /// <summary>The data of a challenger. There is at most one for each game mode, so two with the same mode are equal.</summary>
    public readonly record struct NPCChallengerData
    {
        public HorseModel? HorseModel { get; init; }
        public AvatarModel? AvatarModel { get; init; }
        public NPCChallengerSpawnPoint? SpawnPoint { get; init; }
        public GameMode GameMode { get; init; }
        /// <summary>The ID of the course or competition.</summary>
        public string EventID { get; init; }
        /// <summary>The tag list for the horse's tack in a barrel race or flag chase; null for none.</summary>
        public string? EventData { get; init; }
        /// <summary>The required result, in stars.</summary>
        public int StarGoal { get; init; }
        public ChallengeState ChallengeEntered { get; init; }
        public NPCChallengerInteractionManager.ChosenChatLines ChatLines { get; init; }
        /// <summary>An item that can be found at the challenger's place, as an additional reward.</summary>
        public RewardItem? EnvironmentReward { get; init; }

        public bool IsChallenge(GameMode mode, string eventID) => GameMode == mode && EventID == eventID;
        public bool Equals(NPCChallengerData other) => GameMode == other.GameMode;
        public override int GetHashCode() => (int)GameMode;
    }
}

using Quorvik.Core.KVS;

/// <summary>The player level, and the horses in the picture of each level.</summary>
sealed class PlayerXPModel : ARecord
{
    [Saved] public int PlayerLevel { get; set => Set(ref field, value); } = 1;
    [Saved("m_xpTowardsNextLevel")] public int XPTowardsNextLevel { get; set => Set(ref field, value); }
    /// <summary>The last level for which the level-up screen was shown.</summary>
    [Saved] public int LastLevelUpProcessed { get; set => Set(ref field, value); } = 1;
    [Saved] public RecordList<PlayerLevelUpPortraitHorses> LevelUpPortraitHorses { get; } = [];

    public PlayerLevelUpPortraitHorses? GetLevelUpHorses(int playerLevel) =>
        LevelUpPortraitHorses.Find(entry => entry.PlayerLevel == playerLevel);

    public void SetLevelUpPortraitHorses(int playerLevel, params ReadOnlySpan<long> horseIDs)
    {
        var entry = GetLevelUpHorses(playerLevel);
        if (entry == null) LevelUpPortraitHorses.Add(entry = new() { PlayerLevel = playerLevel });
        entry.SetHorseIDs(horseIDs);
    }

    public sealed class PlayerLevelUpPortraitHorses : ARecord
    {
        [Saved] public int PlayerLevel { get; init; } = 1;
        [Saved] public RecordList<long> HorseIDs { get; } = [];

        public void SetHorseIDs(ReadOnlySpan<long> horseIDs)
        {
            HorseIDs.Clear();
            foreach (long id in horseIDs)
                if (id != HorseModel.NoHorse) HorseIDs.Add(id);
        }
    }
}

/// <summary>The level of the player's closet.</summary>
sealed class ClosetXPModel : ARecord
{
    [Saved] public int ClosetLevel { get; set => Set(ref field, value); } = 1;
    [Saved("m_xpTowardsNextLevel")] public int XPTowardsNextLevel { get; set => Set(ref field, value); }
    /// <summary>The last level for which the level-up screen was shown.</summary>
    [Saved] public int LastLevelUpProcessed { get; set => Set(ref field, value); } = 1;
}

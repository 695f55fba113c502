/// <summary>The player's position in one of the two level systems, so that views can handle both alike.</summary>
readonly record struct LevelLadder(int Level, int MaxLevel, int XP, int LastProcessed, bool IsLevelUpPending, Func<int, int> XPRequired)
{
    /// <summary>The level system that a table row belongs to.</summary>
    public static LevelLadder Of<TDef>() where TDef : ILevelDef => typeof(TDef) == typeof(PlayerLevelDef) ? OfPlayer : OfCloset;

    static LevelLadder OfPlayer
    {
        get
        {
            var (xp, levels) = (PlayerXPManager.Instance, LevelUpManager.Instance);
            return new(xp.GetPlayerLevel(), xp.GetMaxLevel(), xp.GetPlayerXPTowardsNextLevel(), levels.GetLastPlayerLevelProcessed(),
                levels.PlayerLevelUpFlowPending, static level => PlayerXPManager.Instance.GetLevelDef(level)?.XPRequired ?? 0);
        }
    }

    static LevelLadder OfCloset
    {
        get
        {
            var (xp, levels) = (ClosetXPManager.Instance, LevelUpManager.Instance);
            return new(xp.GetClosetLevel(), xp.GetMaxLevel(), xp.GetClosetXPTowardsNextLevel(), levels.GetLastClosetLevelProcessed(),
                levels.ClosetLevelUpFlowPending, static level => ClosetXPManager.Instance.GetLevelDef(level)?.XPRequired ?? 0);
        }
    }
}

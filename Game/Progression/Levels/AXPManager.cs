using Quorvik.Core;

/// <summary>
/// Lets XP add up to levels, by a table with one row for each level. A level counts at once; its celebration, and what it brings, comes at
/// the next calm moment.
/// </summary>
abstract class AXPManager<TManager, TDef> : SimpleSingleton<TManager>
    where TManager : AXPManager<TManager, TDef>, new()
    where TDef : class, ILevelDef
{
    readonly CancellationTokenSource m_life = new();
    int m_xpChange;
    bool m_xpNotifQueue;

    /// <summary>Given all XP that came since the last time; once a frame at most.</summary>
    public event Action<int>? OnXPChanged;

    protected abstract IReadOnlyList<TDef> Rows { get; }
    protected abstract int Level { get; set; }
    protected abstract int XP { get; set; }
    protected abstract int LastLevelUpProcessed { set; }
    /// <summary>What statistics call the XP.</summary>
    protected abstract string Currency { get; }
    /// <summary>Whether XP beyond the last level is kept.</summary>
    protected abstract bool KeepsXPAtMaxLevel { get; }

    public int GetMaxLevel() => Rows.Count == 0 ? 1 : Rows[^1].Level;
    public bool IsMaxLevel() => Level >= GetMaxLevel();

    /// <summary>From the very beginning.</summary>
    public int GetCumulativeXPNeededForLevel(int level)
    {
        int sum = 0;
        foreach (var row in Rows)
        {
            sum += row.XPRequired;
            if (row.Level >= level) break;
        }
        return sum;
    }

    public int GetCurrentCumulativeXP() => GetCumulativeXPNeededForLevel(Level) + XP;

    /// <summary>-1 at the last level.</summary>
    public int GetXPNeededForNextLevel() => IsMaxLevel() ? -1 : Next()!.XPRequired;

    public override void Dispose()
    {
        m_life.Cancel();
        base.Dispose();
    }

    protected abstract void TellLeveledUp(int previousLevel, int newLevel);

    protected void Add(int xp, HxAnalytics.QemInfo reason)
    {
        XP += xp;
        LevelUpIfNeeded();
        HxAnalytics.VirtualCurrency(Currency, reason, xp, GetCurrentCumulativeXP());
        m_xpChange += xp;
        if (!m_xpNotifQueue) NotifyXPChanged().Forget();
        GameSaveManager.Instance.Save();
    }

    /// <summary>Several levels may come at once. A table that has become shorter takes the player back to its last level.</summary>
    protected void LevelUpIfNeeded()
    {
        int before = Level;
        if (!IsMaxLevel())
            while (Next() is { } next && XP >= next.XPRequired)
            {
                Level = next.Level;
                XP -= next.XPRequired;
            }
        else if (Level != GetMaxLevel()) before = Level = GetMaxLevel();
        if (IsMaxLevel() && !KeepsXPAtMaxLevel && XP != 0) XP = 0;
        if (Level == before) return;
        TellLeveledUp(before, Level);
        GameSaveManager.Instance.Save();
    }

    /// <summary>Upwards step by step, as if the XP had been earned; downwards only when that is allowed, and silently.</summary>
    protected void Override(int targetLevel, bool allowDecrement, Action<int> increment)
    {
        targetLevel = Math.Clamp(targetLevel, 1, GetMaxLevel());
        if (Level < targetLevel)
        {
            while (Level < targetLevel) increment(GetXPNeededForNextLevel());
            return;
        }
        if (allowDecrement) (XP, LastLevelUpProcessed, Level) = (0, targetLevel, targetLevel);
    }

    async Task NotifyXPChanged()
    {
        m_xpNotifQueue = true;
        await Loop.NextFrame(m_life.Token);
        int change = m_xpChange;
        (m_xpChange, m_xpNotifQueue) = (0, false);
        OnXPChanged?.Invoke(change);
    }

    /// <summary>Null at the last level.</summary>
    TDef? Next()
    {
        foreach (var row in Rows)
            if (row.Level > Level) return row;
        return null;
    }
}

using Quorvik.Core;

/// <summary>
/// Adds up XP to levels, according to a table with one row per level. A new level takes effect immediately; its level-up screen and rewards
/// follow at the next suitable moment.
/// </summary>
abstract class AXPManager<TManager, TDef> : SimpleSingleton<TManager>
    where TManager : AXPManager<TManager, TDef>, new()
    where TDef : class, ILevelDef
{
    readonly CancellationTokenSource m_life = new();
    int m_xpChange;
    bool m_xpNotifQueue;

    /// <summary>The argument is the total change since the last event; raised at most once per frame.</summary>
    public event Action<int>? OnXPChanged;

    protected abstract IReadOnlyList<TDef> Rows { get; }
    protected abstract int Level { get; set; }
    protected abstract int XP { get; set; }
    protected abstract int LastLevelUpProcessed { set; }
    /// <summary>The name of the XP in analytics.</summary>
    protected abstract string Currency { get; }
    /// <summary>Whether XP are still counted at the last level.</summary>
    protected abstract bool KeepsXPAtMaxLevel { get; }

    public int GetMaxLevel() => Rows.Count == 0 ? 1 : Rows[^1].Level;
    public bool IsMaxLevel() => Level >= GetMaxLevel();

    /// <summary>The total since level 1.</summary>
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

    /// <summary>Returns -1 at the last level.</summary>
    public int GetXPNeededForNextLevel() => IsMaxLevel() ? -1 : Next()!.XPRequired;

    public override void Dispose()
    {
        m_life.Cancel();
        base.Dispose();
    }

    protected abstract void RaiseLeveledUp(int previousLevel, int newLevel);

    protected void Add(int xp, HxAnalytics.QemInfo reason)
    {
        XP += xp;
        LevelUpIfNeeded();
        HxAnalytics.VirtualCurrency(Currency, reason, xp, GetCurrentCumulativeXP());
        m_xpChange += xp;
        if (!m_xpNotifQueue) NotifyXPChanged().Forget();
        GameSaveManager.Instance.Save();
    }

    /// <summary>Can raise several levels at once. If the table has become shorter, the level is reduced to its last one.</summary>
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
        RaiseLeveledUp(before, Level);
        GameSaveManager.Instance.Save();
    }

    /// <summary>
    /// Going up adds the required XP step by step, with all events; going down only happens when it is allowed, without events.
    /// </summary>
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

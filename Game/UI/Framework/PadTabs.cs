using Quorvik.UI;

/// <summary>
/// Add this to a row or column of tabs. The player can then switch them with the shoulder buttons of a gamepad, or with the triggers if the
/// screen has two such rows.
/// </summary>
sealed class PadTabs(bool byTriggers = false) : Component
{
    static readonly List<PadTabs> s_all = [];

    readonly List<SuperToggle> m_tabs = [];

    public SceneObject First => m_tabs[0].Owner;
    public SceneObject Last => m_tabs[^1].Owner;

    /// <summary>Returns the tabs that the buttons control at the moment: the newest ones if a page contains tabs of its own.</summary>
    public static PadTabs? Current(bool byTriggers) => s_all.FindLast(tabs => tabs.Uses(byTriggers));

    public void Turn(int by)
    {
        int open = m_tabs.FindIndex(static tab => tab.IsOn);
        var next = m_tabs[(open + by + m_tabs.Count) % m_tabs.Count];
        bool isOnTab = m_tabs.Exists(static tab => tab.Owner == Focus.Selected);
        UiSounds.Play(UiSounds.PageTurn);
        next.IsOn = true;
        if (isOnTab) Focus.Select(next.Owner);
        else BeginAfterwards(DestroyToken).Forget();
    }

    /// <summary>A list shows its new items at the end of the frame. Until then, the selection would begin on an old one.</summary>
    static async Task BeginAfterwards(CancellationToken stop)
    {
        await Loop.NextFrame(stop);
        Focus.Begin();
    }

    protected override void OnEnable() => s_all.Add(this);
    protected override void OnDisable() => s_all.Remove(this);

    bool Uses(bool triggers)
    {
        if (triggers != byTriggers) return false;
        m_tabs.Clear();
        Owner.GetAllBelow(m_tabs, inactive: false);
        m_tabs.RemoveAll(static tab => !Focus.CanReach(tab.Owner));
        m_tabs.Sort(static (one, other) => Order(one.Transform.OnScreen, other.Transform.OnScreen));
        return m_tabs.Count > 1;
    }

    /// <summary>
    /// Orders tabs from the upper left to the lower right, also for languages that are written from right to left, as the shoulder buttons
    /// are on the left and right too.
    /// </summary>
    static int Order(Rect one, Rect other) =>
        Math.Abs(one.Y - other.Y) > one.Height / 2 ? other.Y.CompareTo(one.Y) : one.X.CompareTo(other.X);

    [AtStart]
    static void Reset() => s_all.Clear();
}

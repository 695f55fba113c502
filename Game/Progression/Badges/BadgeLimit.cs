/// <summary>Shows only the most important badges of a screen.</summary>
sealed class BadgeLimit
{
    readonly ABadgeController[] m_badges;

    /// <param name="buttons">The most important first.</param>
    public BadgeLimit(params IEnumerable<SceneObject> buttons)
    {
        m_badges = [.. buttons.Select(static button => button.Get<ABadgeController>()!)];
        foreach (var badge in m_badges) badge.Limit = this;
    }

    public int Most
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = int.MaxValue;

    /// <summary>Badges on hidden buttons don't count.</summary>
    public void Apply()
    {
        int left = Most;
        foreach (var badge in m_badges) badge.Show(badge.IsDue && badge.Owner.IsActive && left-- > 0);
    }
}

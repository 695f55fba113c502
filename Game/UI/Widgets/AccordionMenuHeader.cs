/// <summary>
/// The header of a tab. It shows different objects while the tab is open and while it is closed, and none if the tab can't be used.
/// </summary>
sealed class AccordionMenuHeader : Component
{
    AccordionMenu? m_accordion;
    int m_tabIndex;
    bool m_interactable = true, m_isCurrentTab;

    public IReadOnlyList<SceneObject> CurrentTabUI { get; init; } = [];
    public IReadOnlyList<SceneObject> NonCurrentTabUI { get; init; } = [];

    public void Init(int tabIndex, AccordionMenu accordion)
    {
        (m_tabIndex, m_accordion) = (tabIndex, accordion);
        SetIsCurrentTab(false);
    }

    public void SetIsCurrentTab(bool isCurrentTab)
    {
        m_isCurrentTab = isCurrentTab;
        Refresh();
    }

    public void SetInteractable(bool interactable)
    {
        m_interactable = interactable;
        Refresh();
    }

    /// <summary>Called by the header's button.</summary>
    public void TabOnClick()
    {
        if (m_interactable) m_accordion?.TabOnClick(m_tabIndex);
    }

    void Refresh()
    {
        foreach (var thing in CurrentTabUI) thing.Active = m_interactable && m_isCurrentTab;
        foreach (var thing in NonCurrentTabUI) thing.Active = m_interactable && !m_isCurrentTab;
    }
}

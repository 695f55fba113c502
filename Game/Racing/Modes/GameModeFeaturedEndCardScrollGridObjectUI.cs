using Quorvik.UI;

/// <summary>Leads from the featured courses to all others.</summary>
sealed class GameModeFeaturedEndCardScrollGridObjectUI : ScrollGridObject
{
    AGameModeScreen? m_parent;

    public void Initialise(AGameModeScreen parent) => m_parent = parent;
    public void OnClicked() => m_parent?.SelectInitialTab(includeFeaturedTab: false);
}

using Quorvik.UI;

/// <summary>A card at the end of the featured courses that leads to all others.</summary>
sealed class GameModeFeaturedEndCardScrollGridObjectUI : ScrollGridObject
{
    AGameModeScreen? m_parent;

    public void Initialise(AGameModeScreen parent) => m_parent = parent;
    public void OnClicked() => m_parent?.SelectInitialTab(includeFeaturedTab: false);
}

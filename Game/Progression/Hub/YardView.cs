/// <summary>Renders the valley while the yard is visible, but not behind screens that cover the hub.</summary>
sealed class YardView : Component
{
    IDisposable? m_view;

    protected override void OnEnable() => m_view = LevelLoadingManager.Instance.ShowEnvironment();
    protected override void OnDisable() => m_view?.Dispose();
}

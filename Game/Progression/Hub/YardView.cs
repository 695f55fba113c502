/// <summary>Has the valley drawn while the yard can be seen, and not behind a screen that covers the hub.</summary>
sealed class YardView : Component
{
    IDisposable? m_view;

    protected override void OnEnable() => m_view = LevelLoadingManager.Instance.ShowEnvironment();
    protected override void OnDisable() => m_view?.Dispose();
}

using Quorvik.Core;

/// <summary>
/// Shows the dale from the air, in its best light, and puts everything back when it is disposed. Whoever rides there waits meanwhile, and
/// finds herself where she was.
/// </summary>
sealed class ClipView : IDisposable
{
    /// <summary>Above all views of the game.</summary>
    const int Priority = 1000;
    const float Wide = 50, Reach = 3000;

    /// <summary>Metres above the hooves of the first horse that the camera looks at, and ahead of it.</summary>
    static readonly Vector3 s_aim = new(0, 1.3f, 1.5f);

    readonly Spline m_eyes;
    readonly ClipHerd m_herd;
    readonly SceneObject m_view;
    readonly TimeScaleGuard m_standstill = new(0);
    readonly IDisposable m_land = LevelLoadingManager.Instance.ShowLiveEnvironment();
    readonly Transform? m_viewerBefore;

    public ClipView(ClipFlight flight, Transform? viewerBefore)
    {
        m_viewerBefore = viewerBefore;
        m_eyes = new(flight.Eyes, closed: false);
        m_herd = new(flight);
        m_view = new("Clip") { new VirtualCamera { Priority = Priority, Lens = new(Wide, 0.1f, Reach) } };
        Show(0);
        Scenes.Kept.Add(m_view);
    }

    /// <summary>The horses are there; the land has its own way to tell.</summary>
    public bool IsReady => m_herd.IsReady;

    /// <param name="share">Of the clip.</param>
    public void Show(float share)
    {
        m_herd.Show(share);
        var eye = m_herd.Beside(share, m_eyes.Point(Ease.InOutSine.At(share)));
        m_view.Transform.Place(eye, Angles.Look(m_herd.Beside(share, s_aim) - eye));
    }

    public void Dispose()
    {
        m_view.Destroy();
        m_herd.Dispose();
        m_land.Dispose();
        m_standstill.Dispose();
        if (EnvironmentPagingManager.Exists) EnvironmentPagingManager.Instance.SetCameraTransform(m_viewerBefore);
    }
}

using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Finds the photo targets that the photo camera sees, and measures them in each frame.</summary>
sealed class PhotoTargetDetectionSystem
{
    /// <summary>If the product of the two lengths is below this, the angle between the vectors is undefined.</summary>
    const float NoLength = 1e-15f;

    readonly Dictionary<IPhotoTargetProximityObject, List<PlayerTaskPhotoObjective>> m_visibleTargets = [];
    readonly List<PhotoTargetResult> m_frameResults = [];
    Camera? m_camera;
    float m_maxDistance, m_maxDistanceSqr;
    bool m_isInitialised, m_isActive;
    ProximityManager? m_proximity;

    /// <summary>The size in pixels of the part of the window in which the game is drawn.</summary>
    public static Vector2 PictureSize => AspectRatioLimiterUtils.GetVirtualResolution();
    /// <summary>The targets that were measured in the last frame.</summary>
    public IReadOnlyList<PhotoTargetResult> Results => m_frameResults;

    public void Initialise(float maxDistance)
    {
        if (!ProximityManager.Exists)
        {
            Log.Error(LogID.PHOTO_MODE, "ProximityManager not found — PTDS cannot initialise");
            return;
        }
        (m_maxDistance, m_maxDistanceSqr) = (maxDistance, maxDistance * maxDistance);
        var proximity = m_proximity = ProximityManager.Instance;
        proximity.AddObserver(ProximityManager.Photos, ProximityObserver.DistanceType.Distance3D,
            ProximityVisibilityTest.FrustumAndOcclusion);
        proximity.SetObserverActive(ProximityManager.Photos, false);
        Listen(proximity);
        m_isInitialised = true;
        Log.Info(LogID.PHOTO_MODE, "PhotoTargetDetectionSystem initialised. Max distance: {0}", m_maxDistance);
    }

    /// <summary>
    /// Starts the detection. The camera is the one that renders what the virtual camera sees. Calling this again replaces both.
    /// </summary>
    public void Activate(Camera? camera, VirtualCamera virtualCamera, Transform originTarget)
    {
        if (!m_isInitialised)
        {
            Log.Error(LogID.PHOTO_MODE, "PTDS.Activate called before Initialise");
            return;
        }
        m_camera = camera;
        var proximity = ProximityManager.Instance;
        proximity.SetObserverTarget(ProximityManager.Photos, originTarget, virtualCamera);
        proximity.SetObserverActive(ProximityManager.Photos, true);
        // Registering again reports all objects in range, including those that were already visible the last time.
        StopListening(proximity);
        Listen(proximity);
        PhotoObjectiveContextManager.Instance.CacheActivePhotoObjectives();
        m_isActive = true;
        Log.Info(LogID.PHOTO_MODE, "PhotoTargetDetectionSystem activated");
    }

    public void Deactivate()
    {
        if (!m_isInitialised) return;
        if (ProximityManager.Exists) ProximityManager.Instance.SetObserverActive(ProximityManager.Photos, false);
        m_visibleTargets.Clear();
        m_frameResults.Clear();
        m_isActive = false;
        Log.Info(LogID.PHOTO_MODE, "PhotoTargetDetectionSystem deactivated");
    }

    public void Shutdown()
    {
        // After a restart of the game there is a new manager, in which this observer isn't registered.
        if (!ProximityManager.Exists || !m_isInitialised || ProximityManager.Instance != m_proximity) return;
        StopListening(ProximityManager.Instance);
        ProximityManager.Instance.RemoveObserver(ProximityManager.Photos);
        m_isInitialised = m_isActive = false;
    }

    /// <summary>Measures all visible targets.</summary>
    public void Tick()
    {
        m_frameResults.Clear();
        if (!m_isActive || m_camera == null || !m_camera) return;
        var (eye, forward, size) = (m_camera.Transform.Position, m_camera.Transform.Forward, PictureSize);
        var viewProjection = m_camera.View * m_camera.Projection;
        foreach (var (target, objectives) in m_visibleTargets)
        {
            var way = target.Transform.Position - eye;
            float distanceSqr = way.LengthSquared();
            if (distanceSqr > m_maxDistanceSqr) continue;
            var rect = target.GetTightScreenRect(viewProjection, size.X, size.Y, out bool hasBehindCameraCorner);
            if (hasBehindCameraCorner && rect == default) continue;
            PhotoObjectiveContextManager.Instance.PopulateObjectivesForTarget(target, objectives);
            m_frameResults.Add(new(target, rect, !hasBehindCameraCorner && IsFullyInFrame(rect, (int)size.X, (int)size.Y),
                MathF.Sqrt(distanceSqr), rect.Width * rect.Height / (size.X * size.Y), Angle(way, forward), objectives));
        }
    }

    public static bool IsFullyInFrame(Rect screenRect, int screenWidth, int screenHeight) =>
        screenRect is { X: >= 0, Y: >= 0 } && screenRect.Max.X <= screenWidth && screenRect.Max.Y <= screenHeight;

    static float Angle(Vector3 way, Vector3 forward)
    {
        float lengths = MathF.Sqrt(way.LengthSquared() * forward.LengthSquared());
        return lengths < NoLength ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(way, forward) / lengths, -1, 1)));
    }

    void Listen(ProximityManager proximity)
    {
        proximity.RegisterVisibilityListener<IPhotoTargetProximityObject>(ProximityManager.Photos, OnTargetVisibilityChanged);
        proximity.RegisterProximityListener<IPhotoTargetProximityObject>(ProximityManager.Photos, OnTargetProximityChanged, 0);
    }

    void StopListening(ProximityManager proximity)
    {
        proximity.UnregisterVisibilityListener<IPhotoTargetProximityObject>(ProximityManager.Photos, OnTargetVisibilityChanged);
        proximity.UnregisterProximityListener<IPhotoTargetProximityObject>(ProximityManager.Photos, OnTargetProximityChanged);
    }

    void OnTargetVisibilityChanged(IPhotoTargetProximityObject target, ProximityVisibilityState state)
    {
        if (state == ProximityVisibilityState.Visible) m_visibleTargets[target] = [];
        else m_visibleTargets.Remove(target);
    }

    void OnTargetProximityChanged(IPhotoTargetProximityObject target, ProximityState state)
    {
        if (state == ProximityState.IsRemoved) m_visibleTargets.Remove(target);
    }
}

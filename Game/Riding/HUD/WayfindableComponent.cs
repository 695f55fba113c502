/// <summary>Guides the player to an object in the valley.</summary>
sealed class WayfindableComponent : Component, IWayfindable
{
    /// <summary>Seconds between two checks, and how often the result must be the same before the sign changes.</summary>
    const float Pause = 0.2f;
    const int Sure = 3;
    /// <summary>Trees up to this distance from the camera hide nothing: they are drawn transparently, or soon passed.</summary>
    const float Near = 6.5f;

    /// <summary>The height of a target in the picture, relative to its distance, below which it is too small to be noticed.</summary>
    const float Tiny = 0.05f;

    /// <summary>Positions on an arch: the shares of half its width and of its height.</summary>
    static readonly Vector2[] s_points = [new(-1, 0.4f), new(1, 0.4f), new(-0.7f, 0.8f), new(0.7f, 0.8f), new(0, 1)];

    bool m_enabled, m_isHidden;
    double m_nextCheck;
    int m_otherwise;

    /// <summary>The target; when null, its own object.</summary>
    public Transform? Target { get; init; }
    public bool ShowOnlyOffScreen { get; init; }
    public bool ShowArrow { get; init; }
    public Sprite? WayfinderSprite { get; init; }
    /// <summary>
    /// The width and height of the target in metres. If it is set, the sign is also shown while the target is far away, or while trees, hills
    /// or houses hide it.
    /// </summary>
    public Vector2 Size { get; init; }
    /// <summary>The height of the sign above the target, in metres.</summary>
    public float Above { get; init; }
    /// <summary>The middle of the target itself, below its sign.</summary>
    public Vector3 Middle => (Target ?? Transform).Position + new Vector3(0, Size.Y / 2, 0);

    public Vector3 GetWayfindablePosition() => (Target ?? Transform).Position + new Vector3(0, Above, 0);
    public bool ShowWayfindableOnlyOffScreen() => ShowOnlyOffScreen && !IsHidden();
    public bool ShowArrowWhenOnScreen() => ShowArrow || IsHidden();
    public Sprite? GetWayfinderSprite() => WayfinderSprite;

    /// <summary>Shows the sign for a target that has no object of its own. Destroy its object to remove it.</summary>
    public WayfindableComponent ShowAt(Vector3 place)
    {
        Scenes.Kept.Add(new SceneObject("Followed", place) { this });
        EnableWayfindable(true);
        return this;
    }

    public void EnableWayfindable(bool enable)
    {
        if (enable == m_enabled) return;
        m_enabled = enable;
        (m_isHidden, m_otherwise) = (false, 0);
        if (enable) WayfindingUI.RegisterWayfindable(this);
        else WayfindingUI.UnregisterWayfindable(this);
    }

    protected override void OnDestroy() => EnableWayfindable(false);

    bool IsHidden()
    {
        if (Size == default || Clock.Time < m_nextCheck) return m_isHidden;
        m_nextCheck = Clock.Time + Pause;
        m_otherwise = LooksHidden() == m_isHidden ? 0 : m_otherwise + 1;
        if (m_otherwise >= Sure) (m_isHidden, m_otherwise) = (!m_isHidden, 0);
        return m_isHidden;
    }

    /// <summary>Whether the target is tiny, or the player can see less than two of its five points.</summary>
    bool LooksHidden()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return false;
        var trees = Scenes.FindFirst<TerrainTreeInstancingHandler>();
        var (eye, target, side) = (camera.Transform.Position, Target ?? Transform, Size.X / 2);
        if (Size.Y < Tiny * Vector3.Distance(eye, target.Position)) return true;
        int seen = 0;
        foreach (var at in s_points)
        {
            var point = target.Position + target.Right * at.X * side + new Vector3(0, Size.Y * at.Y, 0);
            if (trees?.Hide(eye, point, Near) != true && !IsBehindWall(eye, point)) seen++;
        }
        return seen < 2;
    }

    static bool IsBehindWall(Vector3 eye, Vector3 point)
    {
        var way = point - eye;
        // The target may have colliders itself.
        float length = way.Length() - 1;
        return length > 0 && Physics.Find(new(eye, way, length, Layers.Mask("Default")), out _);
    }
}

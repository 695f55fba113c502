/// <summary>
/// Guides the player to an object that trees, hills or houses can hide. While the player sees the object, there is no sign above it.
/// </summary>
sealed class HideableWayfindable : WayfindableComponent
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

    bool m_isHidden;
    double m_nextCheck;
    int m_otherwise;

    /// <summary>The width and height of the target in metres.</summary>
    public required Vector2 Size { get; init; }
    /// <summary>The height of the sign above the target, in metres.</summary>
    public float Above { get; init; }

    public override Vector3 GetWayfindablePosition() => base.GetWayfindablePosition() + new Vector3(0, Above, 0);
    public override bool ShowWayfindableOnlyOffScreen() => !ShowArrowWhenOnScreen();

    public override bool ShowArrowWhenOnScreen()
    {
        if (Clock.Time < m_nextCheck) return m_isHidden;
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

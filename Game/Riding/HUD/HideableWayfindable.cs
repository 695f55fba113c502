/// <summary>
/// Guides the player to an object that trees, hills or houses can hide. While the player sees the object, there is no sign above it, except
/// when it was missed in a race.
/// </summary>
sealed class HideableWayfindable : WayfindableComponent
{
    const float SecondsBetweenChecks = 0.2f;
    /// <summary>The sign changes after so many checks with the other result.</summary>
    const int ChecksBeforeChange = 3;
    /// <summary>Trees up to this distance from the camera hide nothing: they are drawn transparently, or soon passed.</summary>
    const float Near = 6.5f;
    /// <summary>The player only notices targets that are at least this high for each metre of distance.</summary>
    const float LeastHeightPerMetre = 0.05f;

    /// <summary>Positions on an arch: the shares of half its width and of its height.</summary>
    static readonly Vector2[] s_points = [new(-1, 0.4f), new(1, 0.4f), new(-0.7f, 0.8f), new(0.7f, 0.8f), new(0, 1)];

    bool m_isHidden;
    double m_nextCheck;
    int m_checksWithOtherResult;

    /// <summary>The width and height of the target in metres.</summary>
    public required Vector2 Size { get; init; }
    /// <summary>The height of the sign above the target, in metres.</summary>
    public float Above { get; init; }

    public override Vector3 GetWayfindablePosition() => base.GetWayfindablePosition() + new Vector3(0, Above, 0);
    public override bool ShowWayfindableOnlyOffScreen() => !ShowArrowWhenOnScreen();

    public override bool ShowArrowWhenOnScreen()
    {
        if (ARaceToyManager.Current is { Misses: > 0 }) return true;
        if (Clock.Time < m_nextCheck) return m_isHidden;
        // The first check counts at once.
        int checksNeeded = Clock.Time > m_nextCheck + SecondsBetweenChecks ? 1 : ChecksBeforeChange;
        m_nextCheck = Clock.Time + SecondsBetweenChecks;
        m_checksWithOtherResult = LooksHidden() == m_isHidden ? 0 : m_checksWithOtherResult + 1;
        if (m_checksWithOtherResult >= checksNeeded) (m_isHidden, m_checksWithOtherResult) = (!m_isHidden, 0);
        return m_isHidden;
    }

    /// <summary>Whether the target is too small, or the player can see less than two of its five points.</summary>
    bool LooksHidden()
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return false;
        var trees = Scenes.FindFirst<TerrainTreeInstancingHandler>();
        var (eye, target, side) = (camera.Transform.Position, Target ?? Transform, Size.X / 2);
        if (Size.Y < LeastHeightPerMetre * Vector3.Distance(eye, target.Position)) return true;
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

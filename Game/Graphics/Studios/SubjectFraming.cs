using Quorvik.UI;

/// <summary>Moves the camera back and sideways until the subject fills the picture. The direction stays the same.</summary>
sealed class SubjectFraming : CameraMove
{
    readonly List<Ball> m_subject = [];

    /// <summary>The share of the picture that stays free as a margin.</summary>
    public float Room { get; init; } = 0.06f;
    /// <summary>Shifts the subject in the picture, in shares of its width and height.</summary>
    public Vector2 Shift { get; init; }

    /// <summary>The part of the picture that is available, in shares from the lower left corner; panels may cover the rest.</summary>
    public Rect Free { get; set; } = new(0, 0, 1, 1);

    /// <summary>The centre of the subject in the world.</summary>
    public Vector3 Middle { get; private set; }

    /// <summary>The horizontal part of the picture beside a panel: its start and its width, in shares.</summary>
    public static (float From, float Width) Beside(Transform? panel)
    {
        if (panel is not RectTransform covers) return (0, 1);
        var picture = AspectRatioLimiterUtils.GetVirtualScreenRect();
        float from = Share(covers.OnScreen.X), to = Share(covers.OnScreen.Max.X);
        return from + to > 1 ? (0, from) : (to, 1 - to);

        float Share(float pixels) => (pixels / Display.Size.X - picture.X) / picture.Width;
    }

    public void Clear() => m_subject.Clear();
    public void Add(Vector3 place, float radius) => m_subject.Add(new(place, radius));

    protected override void Solve(VirtualCamera camera, ref CameraPose pose, float seconds)
    {
        if (m_subject.Count == 0) return;
        var whole = new Vector2(Aspect, 1) * MathF.Tan(float.DegreesToRadians(pose.Lens.FieldOfView) / 2);
        // Half of the available part, and the offset of its centre, both in metres at a distance of 1 m.
        var half = whole * Free.Size * (1 - Room);
        var off = 2 * whole * (Free.Centre - new Vector2(0.5f));
        var toView = Quaternion.Conjugate(pose.Rotation);
        Span<float> room = [float.MaxValue, float.MaxValue, float.MaxValue, float.MaxValue];
        var middle = Vector3.Zero;
        foreach (var (place, radius) in m_subject)
        {
            var seen = Vector3.Transform(place, toView);
            middle += place / m_subject.Count;
            Narrow(ref room[0], seen.X, seen.Z, half.X + off.X, radius);
            Narrow(ref room[1], -seen.X, seen.Z, half.X - off.X, radius);
            Narrow(ref room[2], seen.Y, seen.Z, half.Y + off.Y, radius);
            Narrow(ref room[3], -seen.Y, seen.Z, half.Y - off.Y, radius);
        }
        Middle = middle;
        float back = MathF.Min((room[0] + room[1]) / (2 * half.X), (room[2] + room[3]) / (2 * half.Y));
        var aside = 2 * Shift * whole * Free.Size * (Vector3.Transform(middle, toView).Z - back);
        var at = new Vector3((room[1] - room[0]) / 2 + off.X * back - aside.X, (room[3] - room[2]) / 2 + off.Y * back - aside.Y, back);
        pose = pose with { Position = Vector3.Transform(at, pose.Rotation) };
    }

    /// <summary>The picture's ratio of width to height.</summary>
    public float Aspect { get; set; } = 1;

    /// <summary>Limits how far the camera may move forward so that a sphere stays inside one edge of the picture.</summary>
    static void Narrow(ref float room, float aside, float ahead, float slope, float radius) =>
        room = MathF.Min(room, slope * ahead - aside - radius * MathF.Sqrt(1 + slope * slope));

    readonly record struct Ball(Vector3 Place, float Radius);
}

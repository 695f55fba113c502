/// <summary>The course of a time trial: a list of gates that must be passed in order. The last one is the finish.</summary>
sealed class TimeTrial : Component
{
    readonly List<TimeTrialSplineKnot> m_knots = [];
    readonly List<TrialCheckpoint> m_gates = [];

    /// <summary>The parent of all knots and gates.</summary>
    public required Transform SplineContainer { get; init; }
    public required CourseResultsSetup Results { get; init; }
    /// <summary>In the local space of the container.</summary>
    public Spline Spline { get; private set; } = new([default], closed: false);

    public IReadOnlyList<TimeTrialSplineKnot> Knots => m_knots;
    public IReadOnlyList<TrialCheckpoint> Gates => m_gates;

    public Vector3 StartPosition => Vector3.Transform(Spline.Point(0), SplineContainer.ToWorld);
    /// <summary>Along the line.</summary>
    public Vector3 StartDirection => Vector3.TransformNormal(Spline.Tangent(0), SplineContainer.ToWorld);

    /// <summary>Collects all active knots and gates, and lays the route through the knots.</summary>
    public void GenerateSplineData()
    {
        Collect(m_knots);
        Collect(m_gates);
        var offset = TimeTrialManager.Exists ? TimeTrialManager.Instance.TrailLineOffset : default;
        Spline = new([.. m_knots.Select(knot => Vector3.Transform(knot.Transform.Position, SplineContainer.ToLocal) + offset)],
            closed: false);
    }

    public void SetupAllCheckpoints()
    {
        for (int i = 0; i < m_gates.Count; i++) m_gates[i].SetupInitialCheckpointState(isFinishLine: i + 1 == m_gates.Count);
    }

    /// <summary>Without this, those that were left would float behind the yard after the trial.</summary>
    public void RemovePickups()
    {
        List<PickupItem> left = [];
        Owner.GetAllBelow(left);
        foreach (var pickup in left) pickup.Owner.Destroy();
    }

    void Collect<T>(List<T> into) where T : Component
    {
        into.Clear();
        SplineContainer.Owner.GetAllBelow(into);
        into.RemoveAll(static one => !one.Owner.Active);
    }
}

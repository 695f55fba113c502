/// <summary>A barrel course in the valley, with gates, barrels in their order, and the guide line.</summary>
sealed class BarrelRace : Component
{
    public required PinkLine PinkLine { get; init; }
    public required IReadOnlyList<BarrelRaceBarrel> Barrels { get; init; }
    public required Transform SpawnPosition { get; init; }
    public required BarrelRaceStartGate StartingLine { get; init; }
    public required BarrelRaceFinishGate FinishLine { get; init; }
    public required CourseResultsSetup Results { get; init; }
    public required BarrelCourseLayout Layout { get; init; }
    /// <summary>How many carrots are placed around each barrel.</summary>
    public int SecondaryIndicatorCount { get; init; } = 3;

    public IReadOnlyList<BarrelData> BarrelDataList => Layout.BarrelDataList;
    public int BarrelCount => Barrels.Count;
    public Transform GetStartPosition() => SpawnPosition;
    public BarrelRaceBarrel GetBarrel(int index) => Barrels[index];

    int[]? m_ringPoints;

    public void SetupForRace()
    {
        m_ringPoints ??= RingPoints();
        StartingLine.SetVisible();
        FinishLine.Hide();
        foreach (var barrel in Barrels) barrel.SetupForRace();
        PinkLine.Owner.Active = true;
        PinkLine.ResetProgress();
    }

    public void TargetChanged(int targetBarrel, bool hasEntered)
    {
        // The guide line stops at the next ring, so that it still leads there when the player has missed it.
        PinkLine.SetProgressFreezeCap(m_ringPoints![targetBarrel * 2 + (hasEntered ? 1 : 0)]);
        for (int i = 0; i < Barrels.Count; i++)
            if (i == targetBarrel) Barrels[i].Show(hasEntered);
            else Barrels[i].Hide();
    }

    /// <summary>Called when all barrels are complete.</summary>
    public void HomeStretch()
    {
        foreach (var barrel in Barrels) barrel.Hide();
        PinkLine.SetProgressFreezeCap(m_ringPoints![^1]);
        FinishLine.SetVisible();
    }

    public void RaceStarted() => StartingLine.Hide();

    /// <summary>Hides everything that leads the player, because a race can also end before the last barrel.</summary>
    public void RaceFinished()
    {
        foreach (var barrel in Barrels) barrel.Hide();
        FinishLine.Hide();
        PinkLine.Owner.Active = false;
    }

    public float UpdatePinkLinePlayerProgress(Vector3 position) => PinkLine.UpdateProgress(position);

    /// <summary>
    /// For each ring and the finish, finds the nearest point of the guide line. The line crosses itself, so its direction is compared as
    /// well.
    /// </summary>
    int[] RingPoints()
    {
        const float near = 0.6f, alike = 0.9f;
        var (points, rings) = (Layout.Line, new List<int>());
        foreach (var barrel in BarrelDataList)
        {
            Add(barrel.EntryIndicator);
            Add(barrel.ExitIndicator);
        }
        Add(Layout.FinishLine);
        return [.. rings];

        void Add(CoursePose ring)
        {
            var way = Vector3.Transform(Vector3.UnitZ, ring.Turn);
            int from = rings.Count == 0 ? 0 : rings[^1];
            int found = Array.FindIndex(points, from, point =>
                Vector3.Distance(point.Position, ring.Place) < near && Vector3.Dot(point.NextDir, way) > alike);
            rings.Add(found < 0 ? from : found);
        }
    }
}

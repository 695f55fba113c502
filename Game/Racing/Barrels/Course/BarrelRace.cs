/// <summary>A course of barrels in the valley: the gates, the barrels in their order, and the line that leads around them.</summary>
sealed class BarrelRace : Component
{
    public required PinkLine PinkLine { get; init; }
    public required IReadOnlyList<BarrelRaceBarrel> Barrels { get; init; }
    public required Transform SpawnPosition { get; init; }
    public required BarrelRaceStartGate StartingLine { get; init; }
    public required BarrelRaceFinishGate FinishLine { get; init; }
    public required CourseResultsSetup Results { get; init; }
    public required BarrelCourseLayout Layout { get; init; }
    /// <summary>How many bites lie around each barrel.</summary>
    public int SecondaryIndicatorCount { get; init; } = 3;

    public IReadOnlyList<BarrelData> BarrelDataList => Layout.BarrelDataList;
    public int BarrelCount => Barrels.Count;
    public Transform GetStartPosition() => SpawnPosition;
    public BarrelRaceBarrel GetBarrel(int index) => Barrels[index];

    public void SetupForRace()
    {
        StartingLine.SetVisible();
        FinishLine.Hide();
        foreach (var barrel in Barrels) barrel.SetupForRace();
        PinkLine.Owner.Active = true;
        PinkLine.ResetProgress();
    }

    public void TargetChanged(int targetBarrel, bool hasEntered)
    {
        for (int i = 0; i < Barrels.Count; i++)
            if (i == targetBarrel) Barrels[i].Show(hasEntered);
            else Barrels[i].Hide();
    }

    /// <summary>All barrels are ridden.</summary>
    public void HomeStretch()
    {
        foreach (var barrel in Barrels) barrel.Hide();
        FinishLine.SetVisible();
    }

    public void RaceStarted() => StartingLine.Hide();
    public void RaceFinished() => FinishLine.Hide();
    public float UpdatePinkLinePlayerProgress(Vector3 position) => PinkLine.UpdateProgress(position);
}

/// <summary>A section between two checkpoints, with all paths that the opponents can take.</summary>
sealed class RacingCourseSegment : Component
{
    /// <summary>The quality when there is only one path.</summary>
    const float NoChoice = 0.5f;

    /// <summary>Whether it was made for a course in the opposite direction.</summary>
    public bool Inverted { get; init; }
    public required RacingAiPathNode Start { get; set; }
    public required RacingAiPathNode End { get; set; }
    /// <summary>During a race, sorted by length, longest first.</summary>
    public IReadOnlyList<RacingAiPath> Paths { get; set; } = [];
    public uint NavmeshAreaMask { get; private set; }
    public FlagChaseCourse? RaceCourse { get; private set; }

    /// <summary>Called once, when it becomes part of a course.</summary>
    public void AssignToRaceCourse(FlagChaseCourse course)
    {
        (RaceCourse, NavmeshAreaMask) = (course, course.NavmeshAreaMask);
        if (!Inverted) return;
        Paths = GetPaths(inversed: true);
        (Start, End) = (End, Start);
    }

    public IReadOnlyList<RacingAiPath> GetPaths(bool inversed) => inversed ? [.. Paths.Select(path => path.Reversed())] : Paths;

    public void SetupForRace()
    {
        Paths = [.. Paths.OrderByDescending(path => path.Distance)];
        AssignPathQualities();
    }

    void AssignPathQualities()
    {
        if (Paths.Count == 0) return;
        float longest = Paths[0].Distance, shortest = Paths[^1].Distance;
        foreach (var path in Paths)
            path.SetPathQuality(longest > shortest ? 1 - (path.Distance - shortest) / (longest - shortest) : NoChoice);
    }
}

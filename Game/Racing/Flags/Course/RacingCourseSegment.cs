/// <summary>The stretch from one post to the next, with all ways that rivals may take.</summary>
sealed class RacingCourseSegment : Component
{
    /// <summary>What everybody thinks of the only way there is.</summary>
    const float NoChoice = 0.5f;

    /// <summary>It was laid for a course that goes the other way.</summary>
    public bool Inverted { get; init; }
    public required RacingAiPathNode Start { get; set; }
    public required RacingAiPathNode End { get; set; }
    /// <summary>In a race, the longest way first.</summary>
    public IReadOnlyList<RacingAiPath> Paths { get; set; } = [];
    public uint NavmeshAreaMask { get; private set; }
    public FlagChaseCourse? RaceCourse { get; private set; }

    /// <summary>Once, when it becomes a part of the course.</summary>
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

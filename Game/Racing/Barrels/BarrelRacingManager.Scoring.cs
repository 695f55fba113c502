/// <summary>What runs are worth, in star increments of which five make a star, and the rank that they bring.</summary>
sealed partial class BarrelRacingManager
{
    const int HIGHEST_SKILL_LEVEL = (int)Difficulties.NumDifficulties - 1;

    /// <summary>A clean run that was too slow, and runs with so many barrels missed.</summary>
    const int TooSlow = 20, OneMissed = 15, TwoMissed = 10, ThreeMissed = 5, MoreMissed = 1;

    int m_starsIncrementsEarned;
    bool m_showCommunityLevelUp;

    /// <summary>Of the run that was scored last.</summary>
    public int PrevAttemptStarsEarned => m_starsIncrementsEarned;
    /// <summary>The last run has raised the rank.</summary>
    public bool ShowCommunityLevelUp => m_showCommunityLevelUp;

    public static int CalculateStarIncrements(BarrelRaceDef course, int barrelsCompleted, float totalTimeSec)
    {
        int missed = course.TotalBarrels - barrelsCompleted;
        if (missed > 0) return missed switch { 1 => OneMissed, 2 => TwoMissed, 3 => ThreeMissed, _ => MoreMissed };
        if (totalTimeSec > course.TargetTime) return TooSlow;
        if (totalTimeSec <= course.PerfectTime) return MAX_STAR_INCREMENTS;
        float lost = (totalTimeSec - course.PerfectTime) / (course.TargetTime - course.PerfectTime);
        const int MoreThanWin = MAX_STAR_INCREMENTS - STAR_INCREMENTS_REQUIRED_FOR_WIN;
        return STAR_INCREMENTS_REQUIRED_FOR_WIN + (int)MathF.Floor(MoreThanWin * (1 - lost));
    }

    /// <summary>What the player's best run was worth; 0 without one.</summary>
    public static int BestStarIncrements(BarrelRaceDef course) => Model.GetBarrelRace(course.BarrelRacingID, (int)course.Difficulty)
        is { } best ? CalculateStarIncrements(course, best.BarrelsCompleted, best.TimeTakenMsec / 1000f) : 0;

    public static int CalculateAchievedStarIncrements(IReadOnlyList<CourseData>? courses)
    {
        int sum = 0;
        for (int i = 0; i < courses?.Count; i++) sum += BestStarIncrements(courses[i].Definition);
        return sum;
    }

    public void GetStarsForCourses(IReadOnlyList<CourseData>? courses, out int achieved, out int total) => (achieved, total) =
        (CalculateAchievedStarIncrements(courses) / INCREMENTS_PER_STAR, (courses?.Count ?? 0) * STARS_PER_COURSE);

    public void GetStarsForCourses(IReadOnlyList<BarrelRaceDef> courses, out int achieved, out int total) =>
        GetStarsForCourses([.. courses.Where(course => course.IsEnabled).Select(course => new CourseData(course))],
            out achieved, out total);

    public int GetStarsEarnedForDifficulty(int difficulty)
    {
        GetStarsForCourses(GetCoursesForDifficulty(difficulty), out int achieved, out _);
        return achieved;
    }

    /// <summary>The share of the course's reward.</summary>
    public static float GetRewardMultiplierForStarIncrements(int increments) => (float)increments / MAX_STAR_INCREMENTS;

    /// <summary>Only wins at the player's own rank, or above it, lead on.</summary>
    void CountWin(BarrelRaceDef course)
    {
        if (m_starsIncrementsEarned < STAR_INCREMENTS_REQUIRED_FOR_WIN || Model.SkillLevel >= HIGHEST_SKILL_LEVEL
            || (int)course.Difficulty < Model.SkillLevel) return;
        Model.WinsAtRank++;
        if (Model.WinsAtRank < GetWinsForNextRank()) return;
        m_showCommunityLevelUp = true;
        Model.SkillLevel++;
        Model.WinsAtRank = 0;
        RefreshAvailableRaces();
        HxAnalytics.Progress.LevelUp.BarrelRace(Model.SkillLevel);
    }

    /// <summary>A rank without a number in the settings is never left.</summary>
    public static int GetWinsForNextRank() =>
        Model.SkillLevel < Settings.WinsPerRank.Count ? Settings.WinsPerRank[Model.SkillLevel] : int.MaxValue;
}

/// <summary>What runs are worth, in star increments of which five make a star, and the rank that they bring.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    public const int MAX_STAR_INCREMENTS = IRaceOffer.MAX_STAR_INCREMENTS, INCREMENTS_PER_STAR = IRaceOffer.INCREMENTS_PER_STAR;
    const int HIGHEST_SKILL_LEVEL = (int)Difficulties.NumDifficulties - 1;

    /// <summary>Of the run that was scored last.</summary>
    public int PrevAttemptStarsEarned { get; protected set; }
    /// <summary>The last run has raised the rank.</summary>
    public bool ShowCommunityLevelUp { get; private set; }

    /// <summary>The share of the course's reward.</summary>
    public static float GetRewardMultiplierForStarIncrements(int increments) => (float)increments / MAX_STAR_INCREMENTS;

    public int CalculateAchievedStarIncrements(IReadOnlyList<TCourse>? courses)
    {
        int sum = 0;
        for (int i = 0; i < courses?.Count; i++) sum += BestOf(courses[i].Def);
        return sum;
    }

    public void GetStarsForCourses(IReadOnlyList<TCourse>? courses, out int achieved, out int total) => (achieved, total) =
        (CalculateAchievedStarIncrements(courses) / INCREMENTS_PER_STAR, (courses?.Count ?? 0) * IRaceOffer.STARS_PER_COURSE);

    public void GetStarsForCourses(IReadOnlyList<TDef> courses, out int achieved, out int total) =>
        GetStarsForCourses([.. courses.Where(static course => course.IsEnabled).Select(CourseOf)], out achieved, out total);

    public void GetStars(int? rank, out int achieved, out int total)
    {
        if (rank is { } one) GetStarsForCourses(GetCoursesForDifficulty(one), out achieved, out total);
        else GetStarsForCourses(Rows, out achieved, out total);
    }

    public int GetStarsEarnedForDifficulty(int difficulty)
    {
        GetStarsForCourses(GetCoursesForDifficulty(difficulty), out int achieved, out _);
        return achieved;
    }

    /// <summary>A rank without a number in the settings is never left.</summary>
    public int GetWinsForNextRank() =>
        Progress.SkillLevel < Numbers.WinsPerRank.Count ? Numbers.WinsPerRank[Progress.SkillLevel] : int.MaxValue;

    /// <summary>What the player's best run was worth; 0 without one.</summary>
    protected abstract int BestOf(TDef course);
    /// <summary>For statistics.</summary>
    protected abstract void TellRank(int skillLevel);

    /// <summary>Only wins at the player's own rank, or above it, lead on.</summary>
    protected void CountWin()
    {
        if (Progress.SkillLevel >= HIGHEST_SKILL_LEVEL || (int)CurrentCourseData.Def.Difficulty < Progress.SkillLevel) return;
        Progress.WinsAtRank++;
        if (Progress.WinsAtRank < GetWinsForNextRank()) return;
        ShowCommunityLevelUp = true;
        Progress.SkillLevel++;
        Progress.WinsAtRank = 0;
        RefreshAvailableRaces();
        TellRank(Progress.SkillLevel);
    }
}

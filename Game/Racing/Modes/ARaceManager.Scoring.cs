/// <summary>Computes the score in fifths of stars, and the rank that follows from wins.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    public const int MAX_STAR_INCREMENTS = IRaceOffer.MAX_STAR_INCREMENTS, INCREMENTS_PER_STAR = IRaceOffer.INCREMENTS_PER_STAR;
    const int HIGHEST_SKILL_LEVEL = (int)Difficulties.NumDifficulties - 1;

    /// <summary>The score of the last run.</summary>
    public int PrevAttemptStarsEarned { get; protected set; }
    /// <summary>Whether the last run has raised the rank.</summary>
    public bool ShowCommunityLevelUp { get; private set; }

    /// <summary>The share of the full reward.</summary>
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

    /// <summary>Ranks without a value in the settings can't be left.</summary>
    public int GetWinsForNextRank() =>
        Progress.SkillLevel < Numbers.WinsPerRank.Count ? Numbers.WinsPerRank[Progress.SkillLevel] : int.MaxValue;

    /// <summary>The score of the player's best run; 0 when there is none.</summary>
    protected abstract int BestOf(TDef course);
    /// <summary>Reports the rank to analytics.</summary>
    protected abstract void ReportRank(int skillLevel);

    /// <summary>Only wins at the player's rank or above count for the next one.</summary>
    protected void CountWin()
    {
        if (Progress.SkillLevel >= HIGHEST_SKILL_LEVEL || (int)CurrentCourseData.Def.Difficulty < Progress.SkillLevel) return;
        Progress.WinsAtRank++;
        if (Progress.WinsAtRank < GetWinsForNextRank()) return;
        ShowCommunityLevelUp = true;
        Progress.SkillLevel++;
        Progress.WinsAtRank = 0;
        RefreshAvailableRaces();
        ReportRank(Progress.SkillLevel);
    }
}

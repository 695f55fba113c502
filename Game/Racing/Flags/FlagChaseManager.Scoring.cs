/// <summary>What runs are worth, in star increments of which five make a star, and the rank that they bring.</summary>
sealed partial class FlagChaseManager
{
    const int HIGHEST_SKILL_LEVEL = (int)Difficulties.NumDifficulties - 1;
    /// <summary>The best places count as wins; from the sixth on a place is worth nothing; for a fast win there is as much again.</summary>
    const int LastWinner = 3, FirstWorthless = 6, MostForTime = 25;

    int m_starsIncrementsEarned;
    bool m_showCommunityLevelUp;

    /// <summary>Of the run that was scored last.</summary>
    public int PrevAttemptStarsEarned => m_starsIncrementsEarned;
    /// <summary>The last run has raised the rank.</summary>
    public bool ShowCommunityLevelUp => m_showCommunityLevelUp;
    /// <summary>Chases have none: who begins again pays again.</summary>
    public int RetriesRemaining => 0;

    /// <summary>Whoever rides the first lesson has all stars.</summary>
    public static int CalculateStarIncrements(FlagChaseRaceDef race, int playerPos, float totalTimeSeconds)
    {
        if (race.RaceID == s_ftueCourseIDs[0] && race.Difficulty == Difficulties.Easy) return MAX_STAR_INCREMENTS;
        int forPlace = INCREMENTS_PER_STAR * Math.Max(FirstWorthless - playerPos, 0);
        if (playerPos != 1 || race.SlowTime == race.FastTime) return forPlace;
        float fast = Math.Clamp((totalTimeSeconds - race.SlowTime) / (race.FastTime - race.SlowTime), 0, 1);
        return forPlace + (int)(fast * MostForTime);
    }

    /// <summary>What the player's best run was worth; 0 without one.</summary>
    public static int BestStarIncrements(FlagChaseRaceDef race) => race.Best() is { } best
        ? CalculateStarIncrements(race, best.Placement, best.TimeTakenMsec / 1000f) : 0;

    public static int CalculateAchievedStarIncrements(IReadOnlyList<CourseData>? courses)
    {
        int sum = 0;
        for (int i = 0; i < courses?.Count; i++) sum += BestStarIncrements(courses[i].Race);
        return sum;
    }

    public void GetStarsForCourses(IReadOnlyList<CourseData>? courses, out int achieved, out int total) => (achieved, total) =
        (CalculateAchievedStarIncrements(courses) / INCREMENTS_PER_STAR, (courses?.Count ?? 0) * STARS_PER_COURSE);

    public void GetStarsForCourses(IReadOnlyList<FlagChaseRaceDef> races, out int achieved, out int total) =>
        GetStarsForCourses([.. races.Where(race => race.IsEnabled).Select(race => new CourseData(race))], out achieved, out total);

    public int GetStarsEarnedForDifficulty(int difficulty)
    {
        GetStarsForCourses(GetCoursesForDifficulty(difficulty), out int achieved, out _);
        return achieved;
    }

    /// <summary>The share of the course's reward.</summary>
    public static float GetRewardMultiplierForStarIncrements(int increments) => (float)increments / MAX_STAR_INCREMENTS;

    /// <summary>A rank without a number in the settings is never left.</summary>
    public static int GetWinsForNextRank() =>
        Model.SkillLevel < Settings.WinsPerRank.Count ? Settings.WinsPerRank[Model.SkillLevel] : int.MaxValue;

    /// <summary>Only wins at the player's own rank, or above it, lead on.</summary>
    void CountWin(int placement)
    {
        if (placement > LastWinner || Model.SkillLevel >= HIGHEST_SKILL_LEVEL
            || (int)CurrentCourseData.Race.Difficulty < Model.SkillLevel) return;
        Model.WinsAtRank++;
        if (Model.WinsAtRank < GetWinsForNextRank()) return;
        m_showCommunityLevelUp = true;
        Model.SkillLevel++;
        Model.WinsAtRank = 0;
        RefreshAvailableRaces();
        HxAnalytics.Progress.LevelUp.FlagChase(Model.SkillLevel);
    }
}

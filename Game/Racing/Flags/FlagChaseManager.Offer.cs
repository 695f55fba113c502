using Quorvik.Core;

/// <summary>Which courses are on offer, and which may be ridden.</summary>
sealed partial class FlagChaseManager
{
    readonly List<CustomFlagRace> m_customRaces = [];
    Dictionary<Difficulties, List<CourseData>>? m_coursesCachedByDifficulty;

    public enum FlagChaseUnavailableReason { None, SubscriberLocked, LocationLocked, RankTooLow, RaceDisabled, Unknown, NotEnoughStars }

    /// <summary>A race of the story.</summary>
    public readonly record struct CustomFlagRace(string RaceID, string TagList, string NameOverride, int AIDifficultyAdjustment);

    /// <summary>Offers a race of the story, until it is removed.</summary>
    public void AddCustomRace(string raceID, string tagList, string nameOverride, int aiDifficultyAdjustment)
    {
        m_customRaces.RemoveAll(race => race.RaceID == raceID);
        m_customRaces.Add(new(raceID, tagList, nameOverride, aiDifficultyAdjustment));
    }

    public void RemoveCustomRace(string raceID) => m_customRaces.RemoveAll(race => race.RaceID == raceID);
    public bool AnyCustomCoursesActive() => m_customRaces.Count > 0;
    public List<CourseData> GetActiveCustomCourses() =>
        GetCoursesFromID([.. m_customRaces.Select(race => race.RaceID)], [.. m_customRaces.Select(race => race.TagList)]);

    /// <summary>Those of the story first; new ones when it is time.</summary>
    public List<CourseData> GetCurrentAvailableCourses()
    {
        TryRefreshRaceIDs();
        return GetCoursesFromID(GetCurrentAvailableRaceIDs(), GetAssignedTagListIDs());
    }

    public IReadOnlyList<string> GetCurrentAvailableRaceIDs() =>
        [.. m_customRaces.Select(race => race.RaceID), .. Model.AvailableFlagChases];
    public IReadOnlyList<string> GetAssignedTagListIDs() => [.. m_customRaces.Select(race => race.TagList), .. Model.AssignedTagLists];

    /// <summary>In seconds; negative when it is overdue.</summary>
    public int GetTimeTillRollover() => (int)Math.Floor(
        (Model.LastRollOverDate.AddMinutes(Settings.CourseRolloverTime) - HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch())
        .TotalSeconds);

    public void TryRefreshRaceIDs()
    {
        if (Model.AvailableFlagChases.Count == 0
            || Model.LastRollOverDate.AddMinutes(Settings.CourseRolloverTime) < HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch())
            RefreshAvailableRaces();
    }

    /// <summary>Nothing is offered until the lessons are learned.</summary>
    public void RefreshAvailableRaces()
    {
        if (!IsFlagChaseFTUECompleted()) return;
        int count = Settings.AvailableCourses;
        Model.AvailableFlagChases.Replace(GetRandomFilteredTrialIDs(count, [.. Model.AvailableFlagChases]));
        Model.AssignedTagLists.Replace(NPCCommunityManager.Instance.GetRandomTagListIDs(GameMode.FlagChase, count) ?? []);
        Model.LastRollOverDate = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        OnAvailableCoursesRefreshed?.Invoke();
    }

    /// <summary>In the order of the table; null when there are none.</summary>
    public IReadOnlyList<CourseData>? GetCoursesForDifficulty(int skillLevel)
    {
        m_coursesCachedByDifficulty ??= Table.Rows.Where(race => race.IsEnabled).GroupBy(race => race.Difficulty)
            .ToDictionary(races => races.Key, races => races.Select(race => new CourseData(race)).ToList());
        return m_coursesCachedByDifficulty.GetValueOrDefault((Difficulties)skillLevel);
    }

    /// <summary>Empty when none can be ridden.</summary>
    public string GetRandomRaceID()
    {
        var races = GetValidNPCRaces();
        return races.Count == 0 ? "" : races[Chance.Random.Next(races.Count)].RaceID;
    }

    /// <param name="validate">Gives the course the tags that it has now. A challenger's course keeps his own.</param>
    public void SetCurrentRace(CourseData course, bool validate)
    {
        if (validate) TryRefreshTagLists();
        CurrentCourseData = validate ? GetUpToDateCourseData(course) : course;
    }

    /// <summary>The first thing that is in the way is the reason.</summary>
    public bool IsCourseAvailable(CourseData course, out FlagChaseUnavailableReason reason)
    {
        foreach (var one in (ReadOnlySpan<FlagChaseUnavailableReason>)[FlagChaseUnavailableReason.LocationLocked,
            FlagChaseUnavailableReason.NotEnoughStars, FlagChaseUnavailableReason.SubscriberLocked,
            FlagChaseUnavailableReason.RankTooLow])
        {
            if (!IsCourseUnavailableForReason(course, one)) continue;
            reason = one;
            return false;
        }
        reason = FlagChaseUnavailableReason.None;
        return true;
    }

    /// <summary>Nothing is in the way of a lesson, or of the story.</summary>
    public bool IsCourseUnavailableForReason(CourseData course, FlagChaseUnavailableReason reason) =>
        !course.IsCustomRace && IsFlagChaseFTUECompleted() && reason switch
        {
            FlagChaseUnavailableReason.SubscriberLocked => course.Race.IsSubscriberOnly && !SubscriptionsManager.Instance.IsSubscribed,
            FlagChaseUnavailableReason.LocationLocked => !UnlocksManager.Instance.IsLocationUnlocked(course.Race.UnlockLocationID),
            FlagChaseUnavailableReason.RankTooLow => Model.SkillLevel < (int)course.Race.Difficulty,
            FlagChaseUnavailableReason.RaceDisabled => !course.Race.IsEnabled,
            FlagChaseUnavailableReason.NotEnoughStars =>
                GetStarsEarnedForDifficulty((int)course.Race.Difficulty) < course.Race.StarsToUnlock,
            _ => false,
        };

    /// <summary>Each at the player's rank, or at the highest below that has it; those of the story are always easy.</summary>
    public List<CourseData> GetCoursesFromID(IReadOnlyList<string> races, IReadOnlyList<string> tagLists)
    {
        var courses = new List<CourseData>();
        for (int i = 0; i < races.Count; i++)
        {
            bool isCustom = i < m_customRaces.Count;
            var custom = isCustom ? m_customRaces[i] : default;
            var race = isCustom ? Table.GetRaceByID(races[i], Difficulties.Easy)
                : Table.GetHighestRace(races[i], (Difficulties)Model.SkillLevel);
            if (race != null)
                courses.Add(new(race, TagListAt(tagLists, i), isCustom, custom.NameOverride, custom.AIDifficultyAdjustment));
        }
        return courses;
    }

    /// <summary>Of the best difficulty at or below the player's rank that has any.</summary>
    List<FlagChaseRaceDef> GetValidNPCRaces()
    {
        var races = new List<FlagChaseRaceDef>();
        for (int rank = Model.SkillLevel; rank >= 0 && races.Count == 0; rank--)
            for (int i = Table.Rows.Count - 1; i >= 0; i--)
                if (IsValid(Table.Rows[i]) && (int)Table.Rows[i].Difficulty == rank) races.Add(Table.Rows[i]);
        return races;

        bool IsValid(FlagChaseRaceDef race) => race.IsEnabled && (!race.IsSubscriberOnly || SubscriptionsManager.Instance.IsSubscribed)
            && UnlocksManager.Instance.IsLocationUnlocked(race.UnlockLocationID)
            && GetStarsEarnedForDifficulty((int)race.Difficulty) >= race.StarsToUnlock;
    }

    /// <summary>Others than before, as long as there are others.</summary>
    List<string> GetRandomFilteredTrialIDs(int count, List<string> previous)
    {
        var pool = GetValidNPCRaces().ConvertAll(race => race.RaceID);
        pool.RemoveAll(id => previous.Contains(id) || m_customRaces.Exists(race => race.RaceID == id));
        var chosen = new List<string>();
        while (chosen.Count < count && (pool.Count > 0 || previous.Count > 0)) chosen.Add(Draw(pool.Count > 0 ? pool : previous));
        return chosen;

        static string Draw(List<string> from)
        {
            int index = Chance.Random.Next(from.Count);
            string id = from[index];
            from.RemoveAt(index);
            return id;
        }
    }

    /// <summary>True when courses ask for something else than before.</summary>
    bool TryRefreshTagLists()
    {
        var community = NPCCommunityManager.Instance;
        var lists = Model.AssignedTagLists;
        if (community.GetStyleEvent(GameMode.FlagChase) == null)
        {
            if (lists.Count == 0) return false;
            lists.Clear();
            return true;
        }
        int missing = Model.AvailableFlagChases.Count - lists.Count;
        if (missing <= 0) return false;
        foreach (string id in community.GetRandomTagListIDs(GameMode.FlagChase, missing) ?? []) lists.Add(id);
        return true;
    }

    CourseData GetUpToDateCourseData(CourseData course)
    {
        if (course.IsCustomRace) return course;
        string id = course.Race.RaceID;
        var courses = GetCoursesForDifficulty((int)course.Race.Difficulty) ?? [];
        for (int i = 0; i < courses.Count; i++)
            if (courses[i].Race.RaceID == id) return course with { TagList = Assigned(i) };
        int offered = Model.AvailableFlagChases.IndexOf(id);
        return offered < 0 ? new(new()) : course with { TagList = Assigned(offered) };

        static TagListDef? Assigned(int index) => Model.AssignedTagLists is { Count: > 0 } lists
            ? BalancingManager.Get<TagListTable>().Get(lists[index % lists.Count]) : null;
    }

    /// <summary>There may be fewer lists than courses; those of the story are only for the story.</summary>
    TagListDef? TagListAt(IReadOnlyList<string> lists, int index)
    {
        int own = Math.Min(m_customRaces.Count, lists.Count), others = lists.Count - own;
        string id = index < own ? lists[index] : others > 0 ? lists[own + (index - own) % others] : "";
        return id.Length > 0 ? BalancingManager.Get<TagListTable>().Get(id) : null;
    }
}

using Quorvik.Core;
using Quorvik.Core.KVS;

/// <summary>Selects the available courses, and checks which can be ridden.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    Dictionary<Difficulties, List<TCourse>>? m_coursesCachedByDifficulty;
    bool m_isRefreshing;

    /// <summary>The saved IDs of the available courses.</summary>
    protected abstract RecordList<string> Offered { get; }

    /// <summary>In seconds; negative when the time has passed.</summary>
    public int GetTimeTillRollover() => (int)Math.Floor((End - HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch()).TotalSeconds);

    /// <summary>Replaces the courses when their time is over.</summary>
    public virtual void TryRefreshRaceIDs()
    {
        // Prevents recursion: an open screen requests the courses while it is notified about the new ones.
        if (m_isRefreshing) return;
        if (Offered.Count == 0 || End < HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch()) RefreshAvailableRaces();
    }

    public virtual void RefreshAvailableRaces()
    {
        int count = Numbers.AvailableCourses;
        Offered.Replace(CourseDraw.Draw(count, [.. GetValidRaces().Select(static race => race.ID).Where(MayBeOffered)], [.. Offered]));
        Progress.AssignedTagLists.Replace(NPCCommunityManager.Instance.GetRandomTagListIDs(mode, count) ?? []);
        Progress.LastRollOverDate = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        m_isRefreshing = true;
        try { OnAvailableCoursesRefreshed?.Invoke(); }
        finally { m_isRefreshing = false; }
    }

    /// <summary>In the order of the table; null when there are none.</summary>
    public IReadOnlyList<TCourse>? GetCoursesForDifficulty(int skillLevel)
    {
        m_coursesCachedByDifficulty ??= Rows.Where(static race => race.IsEnabled).GroupBy(static race => race.Difficulty)
            .ToDictionary(static races => races.Key, races => races.Select(CourseOf).ToList());
        return m_coursesCachedByDifficulty.GetValueOrDefault((Difficulties)skillLevel);
    }

    /// <summary>Returns an empty text when no course is available.</summary>
    public string GetRandomRaceID()
    {
        var races = GetValidRaces();
        return races.Count == 0 ? "" : races[Chance.Random.Next(races.Count)].ID;
    }

    /// <param name="validate">Updates the tags of the course; a challenge keeps its own.</param>
    public void SetCurrentRace(TCourse course, bool validate)
    {
        if (validate) TryRefreshTagLists();
        CurrentCourseData = validate ? GetUpToDateCourseData(course) : course;
    }

    /// <summary>The courses of the player's rank, or of the next lower rank that has any.</summary>
    List<TDef> GetValidRaces()
    {
        var races = new List<TDef>();
        for (int level = Progress.SkillLevel; level >= 0 && races.Count == 0; level--)
            for (int i = Rows.Count - 1; i >= 0; i--)
                if ((int)Rows[i].Difficulty == level && IsOpen(Rows[i])) races.Add(Rows[i]);
        return races;

        bool IsOpen(TDef race) => race.IsEnabled && !IsForMembers(race) && !IsAway(race) && !NeedsStars(race);
    }

    public bool IsCourseAvailable(IRaceCourse course, out RaceUnavailableReason reason)
    {
        foreach (var one in Reasons)
        {
            if (!IsCourseUnavailableForReason(course, one)) continue;
            reason = one;
            return false;
        }
        reason = RaceUnavailableReason.None;
        return true;
    }

    /// <summary>Tutorial races are always available.</summary>
    public virtual bool IsCourseUnavailableForReason(IRaceCourse course, RaceUnavailableReason reason) => IsLearned && reason switch
    {
        RaceUnavailableReason.SubscriberLocked => IsForMembers(course.Data),
        RaceUnavailableReason.LocationLocked => IsAway(course.Data),
        RaceUnavailableReason.RankTooLow => Progress.SkillLevel < (int)course.Data.Difficulty,
        RaceUnavailableReason.RaceDisabled => !course.Data.IsEnabled,
        RaceUnavailableReason.NotEnoughStars => NeedsStars(course.Data),
        _ => false,
    };

    /// <summary>The reasons for which courses are closed, the most important one first.</summary>
    protected abstract ReadOnlySpan<RaceUnavailableReason> Reasons { get; }

    /// <summary>Whether the course is for members and the player isn't one.</summary>
    static bool IsForMembers(IRaceDef race) => race.IsSubscriberOnly && !SubscriptionsManager.Instance.IsSubscribed;
    /// <summary>Whether the course is in a locked region.</summary>
    static bool IsAway(IRaceDef race) => !UnlocksManager.Instance.IsLocationUnlocked(race.UnlockLocationID);
    bool NeedsStars(IRaceDef race) => GetStarsEarnedForDifficulty((int)race.Difficulty) < race.StarsToUnlock;

    protected virtual TCourse GetUpToDateCourseData(TCourse course)
    {
        string id = course.Def.ID;
        var courses = GetCoursesForDifficulty((int)course.Def.Difficulty) ?? [];
        for (int i = 0; i < courses.Count; i++)
            if (courses[i].Def.ID == id) return course with { TagList = TagListAt(i) };
        int offered = Offered.IndexOf(id);
        return offered < 0 ? CourseOf(new()) : course with { TagList = TagListAt(offered) };
    }

    /// <summary>There can be fewer lists than courses.</summary>
    protected TagListDef? TagListAt(int index) => Progress.AssignedTagLists is { Count: > 0 } lists
        ? BalancingManager.Get<TagListTable>().Get(lists[index % lists.Count]) : null;

    protected virtual bool MayBeOffered(string id) => true;
    protected virtual int CountOfTagLists() => Offered.Count;

    DateTime End => Progress.LastRollOverDate.AddMinutes(Numbers.CourseRolloverTime);

    /// <summary>Assigns tag lists to the courses while there is an event, and removes them otherwise.</summary>
    void TryRefreshTagLists()
    {
        var community = NPCCommunityManager.Instance;
        var lists = Progress.AssignedTagLists;
        if (community.GetStyleEvent(mode) == null)
        {
            if (lists.Count > 0) lists.Clear();
            return;
        }
        int missing = CountOfTagLists() - lists.Count;
        if (missing > 0) foreach (string id in community.GetRandomTagListIDs(mode, missing) ?? []) lists.Add(id);
    }
}

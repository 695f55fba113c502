using Quorvik.Core;
using Quorvik.Core.KVS;

/// <summary>Which courses are on offer, and which may be ridden.</summary>
abstract partial class ARaceManager<TSelf, TDef, TCourse>
{
    Dictionary<Difficulties, List<TCourse>>? m_coursesCachedByDifficulty;
    bool m_isRefreshing;

    /// <summary>By id, as they are saved.</summary>
    protected abstract RecordList<string> Offered { get; }

    /// <summary>In seconds; negative when it is overdue.</summary>
    public int GetTimeTillRollover() => (int)Math.Floor((End - HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch()).TotalSeconds);

    /// <summary>Changes the offer when its time is over.</summary>
    public virtual void TryRefreshRaceIDs()
    {
        // An open screen asks for the new courses while it is told of them, and gets those, even if there are none.
        if (m_isRefreshing) return;
        if (Offered.Count == 0 || End < HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch()) RefreshAvailableRaces();
    }

    public virtual void RefreshAvailableRaces()
    {
        int count = Numbers.AvailableCourses;
        Offered.Replace(CourseDraw.Take(count, [.. GetValidRaces().Select(static race => race.ID).Where(MayBeOffered)], [.. Offered]));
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

    /// <summary>Empty when none can be ridden.</summary>
    public string GetRandomRaceID()
    {
        var races = GetValidRaces();
        return races.Count == 0 ? "" : races[Chance.Random.Next(races.Count)].ID;
    }

    /// <param name="validate">Gives the course the tags that it has now. A challenger's course keeps his own.</param>
    public void SetCurrentRace(TCourse course, bool validate)
    {
        if (validate) TryRefreshTagLists();
        CurrentCourseData = validate ? GetUpToDateCourseData(course) : course;
    }

    /// <summary>Those of the player's rank, or of the next lower one that has any.</summary>
    List<TDef> GetValidRaces()
    {
        var races = new List<TDef>();
        for (int level = Progress.SkillLevel; level >= 0 && races.Count == 0; level--)
            for (int i = Rows.Count - 1; i >= 0; i--)
                if ((int)Rows[i].Difficulty == level && IsOpen(Rows[i])) races.Add(Rows[i]);
        return races;

        bool IsOpen(TDef race) => race.IsEnabled && !IsForMembers(race) && !IsAway(race) && !NeedsStars(race);
    }

    /// <summary>Only for members, and the player is none.</summary>
    protected static bool IsForMembers(TDef race) => race.IsSubscriberOnly && !SubscriptionsManager.Instance.IsSubscribed;
    /// <summary>It lies where the player has never been.</summary>
    protected static bool IsAway(TDef race) => !UnlocksManager.Instance.IsLocationUnlocked(race.UnlockLocationID);
    protected bool NeedsStars(TDef race) => GetStarsEarnedForDifficulty((int)race.Difficulty) < race.StarsToUnlock;
    protected bool IsTooHard(TDef race) => Progress.SkillLevel < (int)race.Difficulty;

    protected virtual TCourse GetUpToDateCourseData(TCourse course)
    {
        string id = course.Def.ID;
        var courses = GetCoursesForDifficulty((int)course.Def.Difficulty) ?? [];
        for (int i = 0; i < courses.Count; i++)
            if (courses[i].Def.ID == id) return course with { TagList = TagListAt(i) };
        int offered = Offered.IndexOf(id);
        return offered < 0 ? CourseOf(new()) : course with { TagList = TagListAt(offered) };
    }

    /// <summary>There may be fewer lists than courses.</summary>
    protected TagListDef? TagListAt(int index) => Progress.AssignedTagLists is { Count: > 0 } lists
        ? BalancingManager.Get<TagListTable>().Get(lists[index % lists.Count]) : null;

    protected virtual bool MayBeOffered(string id) => true;
    protected virtual int CountOfTagLists() => Offered.Count;

    DateTime End => Progress.LastRollOverDate.AddMinutes(Numbers.CourseRolloverTime);

    /// <summary>Each offered course has tags while there is an event, and none otherwise.</summary>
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

/*
 * Decides which courses are on offer, renews the offer when its time is over and tells why a
 * course can't be ridden. TryRefreshRaceIDs checks the clock and calls RefreshAvailableRaces,
 * which draws new IDs from the races that GetValidRaces lets through. Model holds the offer and
 * its tag lists as two separate lists that are matched by position, so changing the order of one
 * changes which tags a course gets. SetCurrentRace stores the course to be ridden, with its tags
 * brought up to date if asked.
 */
using Quorvik.Core;

/// <summary>Which courses are on offer, and which may be ridden.</summary>
sealed partial class BarrelRacingManager
{
    /// <summary>
    /// Filled on first use by GetCoursesForDifficulty, which doesn't read the table again while
    /// this is set.
    /// </summary>
    Dictionary<Difficulties, List<CourseData>>? m_coursesCachedByDifficulty;

    public enum BarrelRaceUnavailableReason { None, SubscriberLocked, LocationLocked, RankTooLow, RaceDisabled, Unknown, NotEnoughStars }

    /// <summary>New ones when it is time.</summary>
    public List<CourseData> GetCurrentAvailableCourses()
    {
        TryRefreshRaceIDs();
        var courses = new List<CourseData>();
        // Count is read before the course is added, so it is the course's own position. An unknown
        // ID still yields a blank course, which keeps later courses in step with their tags.
        // TagListAt wraps round: with two lists, courses 0, 1 and 2 get lists 0, 1 and 0.
        foreach (string id in Model.AvailableBarrelRaces) courses.Add(new(Table.Get(id) ?? new(), TagListAt(courses.Count)));
        return courses;
    }

    public IReadOnlyList<string> GetCurrentAvailableRaceIDs() => Model.AvailableBarrelRaces;
    public IReadOnlyList<string> GetAssignedTagListIDs() => Model.AssignedTagLists;

    /// <summary>In seconds; negative when it is overdue.</summary>
    public int GetTimeTillRollover() =>
        (int)(Model.LastRollOverDate.AddMinutes(Settings.CourseRolloverTime) - HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch())
        .TotalSeconds;

    /// <summary>Changes the offer when its time is over. Lessons stay until they are learned.</summary>
    public void TryRefreshRaceIDs()
    {
        if (!IsBarrelRacingFTUECompleted()) return;
        // An empty offer is renewed at once. Otherwise, with a last rollover at 10:00 and a
        // rollover time of 60 minutes, the offer changes after 11:00 but not at 11:00 sharp.
        if (Model.AvailableBarrelRaces.Count == 0
            || Model.LastRollOverDate.AddMinutes(Settings.CourseRolloverTime) < HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch())
            RefreshAvailableRaces();
    }

    public void RefreshAvailableRaces()
    {
        int count = Settings.AvailableCourses;
        // The old offer is passed as a copy, because the draw removes IDs from the list it is
        // given.
        Model.AvailableBarrelRaces.Replace(GetRandomFilteredBarrelRaceIDs(count, [.. Model.AvailableBarrelRaces]));
        // Null from the community manager becomes an empty list, and the courses then have no
        // tags.
        Model.AssignedTagLists.Replace(NPCCommunityManager.Instance.GetRandomTagListIDs(GameMode.BarrelRacing, count) ?? []);
        Model.LastRollOverDate = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        // Raised last, so that listeners find the new races, tags and time in the model.
        OnAvailableCoursesRefreshed?.Invoke();
    }

    /// <summary>In the order of the table; null when there are none.</summary>
    public IReadOnlyList<CourseData>? GetCoursesForDifficulty(int skillLevel)
    {
        // Disabled races are left out here, so positions in these lists count enabled races only.
        // GetUpToDateCourseData relies on those positions to choose tags.
        m_coursesCachedByDifficulty ??= Table.Rows.Where(race => race.IsEnabled).GroupBy(race => race.Difficulty)
            .ToDictionary(races => races.Key, races => races.Select(race => new CourseData(race)).ToList());
        return m_coursesCachedByDifficulty.GetValueOrDefault((Difficulties)skillLevel);
    }

    /// <summary>Empty when none can be ridden.</summary>
    public string GetRandomRaceID()
    {
        var races = GetValidRaces();
        // The upper limit of Next is exclusive, so the index fits. The check for zero is needed
        // because an empty list has no element to take.
        return races.Count == 0 ? "" : races[Chance.Random.Next(races.Count)].BarrelRacingID;
    }

    /// <param name="validate">Gives the course the tags that it has now. A challenger's course keeps his own.</param>
    public void SetCurrentRace(CourseData course, bool validate)
    {
        // This has to come first, since GetUpToDateCourseData reads the tag lists that may be
        // cleared or extended here.
        if (validate) TryRefreshTagLists();
        CurrentCourseData = validate ? GetUpToDateCourseData(course) : course;
    }

    /// <summary>The first thing that is in the way is the reason.</summary>
    public bool IsCourseAvailable(BarrelRaceDef course, out BarrelRaceUnavailableReason reason)
    {
        // The order is the priority: a course that is both in a locked location and above the
        // player's rank is reported as LocationLocked.
        foreach (var one in (ReadOnlySpan<BarrelRaceUnavailableReason>)[BarrelRaceUnavailableReason.LocationLocked,
            BarrelRaceUnavailableReason.NotEnoughStars, BarrelRaceUnavailableReason.RankTooLow,
            BarrelRaceUnavailableReason.SubscriberLocked])
        {
            if (!IsCourseUnavailableForReason(course, one)) continue;
            reason = one;
            return false;
        }
        reason = BarrelRaceUnavailableReason.None;
        return true;
    }

    /// <summary>Nothing is in the way of a lesson.</summary>
    public bool IsCourseUnavailableForReason(BarrelRaceDef course, BarrelRaceUnavailableReason reason) =>
        IsBarrelRacingFTUECompleted() && reason switch
        {
            BarrelRaceUnavailableReason.SubscriberLocked => course.IsSubscriberOnly && !SubscriptionsManager.Instance.IsSubscribed,
            BarrelRaceUnavailableReason.LocationLocked => !UnlocksManager.Instance.IsLocationUnlocked(course.UnlockLocationID),
            BarrelRaceUnavailableReason.RankTooLow => Model.SkillLevel < (int)course.Difficulty,
            BarrelRaceUnavailableReason.RaceDisabled => !course.IsEnabled,
            BarrelRaceUnavailableReason.NotEnoughStars => GetStarsEarnedForDifficulty((int)course.Difficulty) < course.StarsToUnlock,
            _ => false,
        };

    /// <summary>Others than before, as long as there are others.</summary>
    List<string> GetRandomFilteredBarrelRaceIDs(int count, List<string> previous)
    {
        var pool = GetValidRaces().ConvertAll(race => race.BarrelRacingID);
        // The previous courses leave the pool, so they are drawn only when the pool has run dry.
        foreach (string id in previous) pool.Remove(id);
        // If 3 are wanted, one new race is left and the previous ones were B, C and D, the new
        // race is drawn first and then two of those three. The result is shorter than count when
        // both lists run out.
        var chosen = new List<string>();
        while (chosen.Count < count && (pool.Count > 0 || previous.Count > 0)) chosen.Add(Draw(pool.Count > 0 ? pool : previous));
        return chosen;

        static string Draw(List<string> from)
        {
            int index = Chance.Random.Next(from.Count);
            string id = from[index];
            // Removing the ID keeps it from being drawn twice.
            from.RemoveAt(index);
            return id;
        }
    }

    /// <summary>Those of the player's rank, or of the next lower one that has any.</summary>
    static List<BarrelRaceDef> GetValidRaces()
    {
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        // With a SkillLevel of 2, level 1 is tried only if level 2 has no race that passes, then
        // level 0.
        for (int level = Model.SkillLevel; level >= 0; level--)
        {
            // Stars are counted for the level being tried, not for the player's rank, as
            // StarsToUnlock is compared within one difficulty.
            int stars = Instance.GetStarsEarnedForDifficulty(level);
            var races = Table.Rows.Reverse().Where(race => race.IsEnabled && (int)race.Difficulty == level
                && (isSubscribed || !race.IsSubscriberOnly) && stars >= race.StarsToUnlock
                && UnlocksManager.Instance.IsLocationUnlocked(race.UnlockLocationID)).ToList();
            // Stopping here keeps the races of different levels from being mixed.
            if (races.Count > 0) return races;
        }
        return [];
    }

    /// <summary>Each offered course has tags while there is an event, and none otherwise.</summary>
    static void TryRefreshTagLists()
    {
        var community = NPCCommunityManager.Instance;
        var lists = Model.AssignedTagLists;
        if (community.GetStyleEvent(GameMode.BarrelRacing) == null)
        {
            if (lists.Count > 0) lists.Clear();
            return;
        }
        // Without any list a full set for AvailableCourses is fetched; with 2 lists and 3 offered
        // courses just 1 is added. Lists that exist keep their places, and a surplus gives a
        // negative number and changes nothing.
        int missing = (lists.Count == 0 ? Settings.AvailableCourses : Model.AvailableBarrelRaces.Count) - lists.Count;
        if (missing > 0) foreach (string id in community.GetRandomTagListIDs(GameMode.BarrelRacing, missing) ?? []) lists.Add(id);
    }

    CourseData GetUpToDateCourseData(CourseData course)
    {
        string id = course.Definition.BarrelRacingID;
        var courses = GetCoursesForDifficulty((int)course.Definition.Difficulty) ?? [];
        // The position among the enabled courses of the same difficulty decides first. The offer
        // is searched only for a course that isn't found there.
        for (int i = 0; i < courses.Count; i++)
            if (courses[i].Definition.BarrelRacingID == id) return course with { TagList = TagListAt(i) };
        int offered = Model.AvailableBarrelRaces.IndexOf(id);
        // IndexOf gives -1 for a course that isn't on offer either, and a blank course takes its
        // place. Otherwise the copy made by with changes the tags and keeps the rest.
        return offered < 0 ? new(new()) : course with { TagList = TagListAt(offered) };
    }

    /// <summary>There may be fewer lists than courses.</summary>
    static TagListDef? TagListAt(int index) => Model.AssignedTagLists is { Count: > 0 } lists
        ? BalancingManager.Get<TagListTable>().Get(lists[index % lists.Count]) : null;
}

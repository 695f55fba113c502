using Quorvik.Core;

/// <summary>Which courses are on offer, and which may be ridden.</summary>
sealed partial class FlagChaseManager
{
    readonly List<CustomFlagRace> m_customRaces = [];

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

    public IReadOnlyList<string> GetCurrentAvailableRaceIDs() => [.. m_customRaces.Select(race => race.RaceID), .. Offered];
    public IReadOnlyList<string> GetAssignedTagListIDs() => [.. m_customRaces.Select(race => race.TagList), .. Model.AssignedTagLists];

    /// <summary>Nothing is offered until the lessons are learned.</summary>
    public override void RefreshAvailableRaces()
    {
        if (IsLearned) base.RefreshAvailableRaces();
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
        !course.IsCustomRace && IsLearned && reason switch
        {
            FlagChaseUnavailableReason.SubscriberLocked => IsForMembers(course.Race),
            FlagChaseUnavailableReason.LocationLocked => IsAway(course.Race),
            FlagChaseUnavailableReason.RankTooLow => IsTooHard(course.Race),
            FlagChaseUnavailableReason.RaceDisabled => !course.Race.IsEnabled,
            FlagChaseUnavailableReason.NotEnoughStars => NeedsStars(course.Race),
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

    protected override CourseData CourseOf(FlagChaseRaceDef race) => new(race);

    /// <summary>What the story has on offer is not drawn a second time.</summary>
    protected override bool MayBeOffered(string id) => !m_customRaces.Exists(race => race.RaceID == id);

    protected override CourseData GetUpToDateCourseData(CourseData course) =>
        course.IsCustomRace ? course : base.GetUpToDateCourseData(course);

    /// <summary>There may be fewer lists than courses; those of the story are only for the story.</summary>
    TagListDef? TagListAt(IReadOnlyList<string> lists, int index)
    {
        int own = Math.Min(m_customRaces.Count, lists.Count), others = lists.Count - own;
        string id = index < own ? lists[index] : others > 0 ? lists[own + (index - own) % others] : "";
        return id.Length > 0 ? BalancingManager.Get<TagListTable>().Get(id) : null;
    }
}

/// <summary>Selects the available courses, and checks which can be ridden.</summary>
sealed partial class FlagChaseManager
{
    readonly List<CustomFlagRace> m_customRaces = [];

    /// <summary>A race for a mission of the story.</summary>
    public readonly record struct CustomFlagRace(string RaceID, string TagList, string NameOverride, int AIDifficultyAdjustment);

    /// <summary>Adds a race for the story, until it is removed.</summary>
    public void AddCustomRace(string raceID, string tagList, string nameOverride, int aiDifficultyAdjustment)
    {
        m_customRaces.RemoveAll(race => race.RaceID == raceID);
        m_customRaces.Add(new(raceID, tagList, nameOverride, aiDifficultyAdjustment));
    }

    public void RemoveCustomRace(string raceID) => m_customRaces.RemoveAll(race => race.RaceID == raceID);
    public bool AnyCustomCoursesActive() => m_customRaces.Count > 0;
    public List<CourseData> GetActiveCustomCourses() =>
        GetCoursesFromID([.. m_customRaces.Select(race => race.RaceID)], [.. m_customRaces.Select(race => race.TagList)]);

    /// <summary>Races of the story come first. Replaces the other courses if their time is over.</summary>
    public List<CourseData> GetCurrentAvailableCourses()
    {
        TryRefreshRaceIDs();
        return GetCoursesFromID(GetCurrentAvailableRaceIDs(), GetAssignedTagListIDs());
    }

    public IReadOnlyList<string> GetCurrentAvailableRaceIDs() => [.. m_customRaces.Select(race => race.RaceID), .. Offered];
    public IReadOnlyList<string> GetAssignedTagListIDs() => [.. m_customRaces.Select(race => race.TagList), .. Model.AssignedTagLists];

    /// <summary>There are no available courses before the tutorials are complete.</summary>
    public override void RefreshAvailableRaces()
    {
        if (IsLearned) base.RefreshAvailableRaces();
    }

    /// <summary>Races of the story are always available, too.</summary>
    public override bool IsCourseUnavailableForReason(IRaceCourse course, RaceUnavailableReason reason) =>
        course is not CourseData { IsCustomRace: true } && base.IsCourseUnavailableForReason(course, reason);

    /// <summary>Each course has the player's difficulty, or the next lower one that exists; races of the story are always easy.</summary>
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

    protected override ReadOnlySpan<FlagChaseUnavailableReason> Reasons =>
    [
        FlagChaseUnavailableReason.LocationLocked, FlagChaseUnavailableReason.NotEnoughStars, FlagChaseUnavailableReason.SubscriberLocked,
        FlagChaseUnavailableReason.RankTooLow,
    ];

    protected override CourseData CourseOf(FlagChaseRaceDef race) => new(race);

    /// <summary>Races of the story aren't offered a second time.</summary>
    protected override bool MayBeOffered(string id) => !m_customRaces.Exists(race => race.RaceID == id);

    protected override CourseData GetUpToDateCourseData(CourseData course) =>
        course.IsCustomRace ? course : base.GetUpToDateCourseData(course);

    /// <summary>There can be fewer lists than courses, and races of the story can be without one.</summary>
    static TagListDef? TagListAt(IReadOnlyList<string> lists, int index) =>
        lists.Count > 0 && lists[index % lists.Count] is { Length: > 0 } id ? BalancingManager.Get<TagListTable>().Get(id) : null;
}

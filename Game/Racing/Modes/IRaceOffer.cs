/// <summary>A kind of race that always has some courses on offer, as its screens see it.</summary>
interface IRaceOffer
{
    /// <summary>Ten stars of five.</summary>
    const int MAX_STAR_INCREMENTS = 50, INCREMENTS_PER_STAR = 5, STARS_PER_COURSE = 10;

    ARaceModel Progress { get; }
    /// <summary>The player has had the three lessons.</summary>
    bool IsLearned { get; }

    /// <summary>Of the course that is ridden.</summary>
    string CourseID { get; }
    TagListDef? TagList { get; }
    /// <summary>Lessons and challenges lead on by themselves, and so does a course that the player may ride no more.</summary>
    bool MayBeRiddenAgain { get; }
    /// <summary>Of the run that was scored last.</summary>
    int PrevAttemptStarsEarned { get; }
    /// <summary>What the event of the week gives for it; null for nothing.</summary>
    RewardItemList? CommunityRewards { get; }
    /// <summary>It has raised the rank.</summary>
    bool ShowCommunityLevelUp { get; }

    /// <summary>Other courses are on offer.</summary>
    event Action? OnAvailableCoursesRefreshed;

    int GetWinsForNextRank();
    /// <summary>Of one rank, from 0; null for all courses.</summary>
    void GetStars(int? rank, out int achieved, out int total);
    /// <summary>In seconds; negative when it is overdue.</summary>
    int GetTimeTillRollover();
    /// <summary>Changes the offer when its time is over.</summary>
    void TryRefreshRaceIDs();
    /// <summary>Who leaves in the middle of the lessons finds them as they were.</summary>
    void TryResetFTUEState();
}

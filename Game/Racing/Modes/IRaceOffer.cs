/// <summary>The common interface of barrel races and flag chases for their screens.</summary>
interface IRaceOffer
{
    /// <summary>Ten stars with five increments each.</summary>
    const int MAX_STAR_INCREMENTS = 50, INCREMENTS_PER_STAR = 5, STARS_PER_COURSE = 10;

    ARaceModel Progress { get; }
    /// <summary>Whether the player has completed the three tutorial races.</summary>
    bool IsLearned { get; }

    /// <summary>The ID of the selected or current course.</summary>
    string CourseID { get; }
    TagListDef? TagList { get; }
    /// <summary>The challenge that the player has accepted for this course; null when there is none.</summary>
    NPCChallenger.NPCChallengerData? Challenge { get; }
    /// <summary>False for tutorial races and challenges, and for courses that the player may no longer ride.</summary>
    bool MayBeRiddenAgain { get; }
    /// <summary>The score of the last run.</summary>
    int PrevAttemptStarsEarned { get; }
    /// <summary>The reward of the weekly event after the last run; null for none.</summary>
    RewardItemList? CommunityRewards { get; }
    /// <summary>Whether the last run has raised the rank.</summary>
    bool ShowCommunityLevelUp { get; }

    /// <summary>Raised when the available courses have changed.</summary>
    event Action? OnAvailableCoursesRefreshed;

    /// <summary>Returns false and the first reason if the player can't ride the course now.</summary>
    bool IsCourseAvailable(IRaceCourse course, out RaceUnavailableReason reason);
    /// <summary>Whether this reason applies, besides others.</summary>
    bool IsCourseUnavailableForReason(IRaceCourse course, RaceUnavailableReason reason);
    int GetStarsEarnedForDifficulty(int difficulty);
    int GetWinsForNextRank();
    /// <summary>For a rank, starting with 0, or for all courses when it is null.</summary>
    void GetStars(int? rank, out int achieved, out int total);
    /// <summary>In seconds; negative when the time has passed.</summary>
    int GetTimeTillRollover();
    /// <summary>Replaces the courses when their time is over.</summary>
    void TryRefreshRaceIDs();
    /// <summary>Restores the tutorials after one of their races was left early.</summary>
    void TryResetFTUEState();
}

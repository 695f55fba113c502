/// <summary>A kind of race that always has some courses on offer, as its screens see it.</summary>
interface IRaceOffer
{
    ARaceModel Progress { get; }
    /// <summary>The player has had the three lessons.</summary>
    bool IsLearned { get; }

    /// <summary>Other courses are on offer.</summary>
    event Action? OnAvailableCoursesRefreshed;

    /// <summary>In seconds; negative when it is overdue.</summary>
    int GetTimeTillRollover();
    /// <summary>Changes the offer when its time is over.</summary>
    void TryRefreshRaceIDs();
    /// <summary>Who leaves in the middle of the lessons finds them as they were.</summary>
    void TryResetFTUEState();
}

namespace Quorvik.StandIns;

/// <summary>A phone's game service, which knows the player and the achievements.</summary>
public interface IGameService
{
    bool IsAuthenticated { get; }
    string UserId { get; }
    string UserName { get; }

    /// <summary>Returns false if the player can't be signed in.</summary>
    Task<bool> Authenticate();
    /// <summary>Returns null if they are not available.</summary>
    Task<IReadOnlyList<GameServiceAchievement>?> LoadAchievements();
    /// <summary>Returns false if the service rejects it.</summary>
    Task<bool> ReportProgress(string achievement, double percent);
}

/// <summary>The progress of an achievement.</summary>
public sealed record GameServiceAchievement(string Id, double Percent)
{
    public bool IsCompleted => Percent >= 100;
}

namespace Quorvik.Platform;

/// <summary>A phone's game service: who plays, and what she has achieved.</summary>
public interface IGameService
{
    bool IsAuthenticated { get; }
    string UserId { get; }
    string UserName { get; }

    /// <summary>False when the player can't be signed in.</summary>
    Task<bool> Authenticate();
    /// <summary>Null when they can't be had.</summary>
    Task<IReadOnlyList<GameServiceAchievement>?> LoadAchievements();
    /// <summary>False when the service refuses it.</summary>
    Task<bool> ReportProgress(string achievement, double percent);
}

/// <summary>How far the player is with one achievement.</summary>
public sealed record GameServiceAchievement(string Id, double Percent)
{
    public bool IsCompleted => Percent >= 100;
}

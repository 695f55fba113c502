namespace Quorvik.Platform;

/// <summary>How a call to the backend inside the game goes wrong, for tests and the driver.</summary>
public sealed record BackendFailure(BackendFailure.Kinds Kind, int Code = 0)
{
    public enum Kinds
    {
        /// <summary>Nobody answers, and the player waits in vain.</summary>
        NoAnswer,
        /// <summary>The answer takes so many milliseconds longer.</summary>
        Late,
        /// <summary>An error page with this status.</summary>
        Status,
        /// <summary>The backend says no, with this number.</summary>
        Error,
        BadJson,
        /// <summary>There is no network.</summary>
        Offline,
    }

    /// <summary>How often; after that all is well again. Below 0 for always.</summary>
    public int Times { get; set; } = -1;
}

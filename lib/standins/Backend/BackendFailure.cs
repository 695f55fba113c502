namespace Quorvik.StandIns;

/// <summary>An error that the embedded backend simulates, for tests and the driver.</summary>
public sealed record BackendFailure(BackendFailure.Kinds Kind, int Code = 0)
{
    public enum Kinds
    {
        /// <summary>There is no answer until the request times out.</summary>
        NoAnswer,
        /// <summary>The answer is delayed by Code milliseconds.</summary>
        Late,
        /// <summary>Returns an error page with the status Code.</summary>
        Status,
        /// <summary>Returns an error of the backend with this code.</summary>
        Error,
        BadJson,
        /// <summary>There is no network.</summary>
        Offline,
    }

    /// <summary>How many calls fail; a negative number means all of them.</summary>
    public int Times { get; set; } = -1;
}

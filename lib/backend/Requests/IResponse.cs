namespace Quorvik.Backend;

/// <summary>The answer to a call.</summary>
public interface IResponse<TError> where TError : struct, Enum
{
    const string Json = "application/json";

    bool IsSuccessful { get; }
    object? ResponseData { get; }
    ResponseStatus<TError>? Status { get; }
    string MimeType { get; }

    void HandleResponse(WebRequest webRequest, bool timedOut, double runTime);
    void Abort();
    void Complete();

    /// <summary>The data of a successful JSON answer, otherwise null.</summary>
    Dictionary<string, object?>? Data => IsSuccessful && MimeType == Json ? ResponseData as Dictionary<string, object?> : null;
}

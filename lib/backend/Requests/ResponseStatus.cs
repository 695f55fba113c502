namespace Quorvik.Backend;

/// <summary>Why a request has failed.</summary>
public enum ResponseErrorType
{
    NoError,
    /// <summary>The backend has reported an error.</summary>
    ResponseError,
    NetworkError,
    Timeout,
}

/// <summary>What happens after a request has failed.</summary>
public enum ErrorResponses { Continue, Retry, Fatal }

/// <summary>The result of a request.</summary>
public sealed class ResponseStatus<TError>(string? description, ResponseErrorType errorType, TError responseErrorCode)
    where TError : struct, Enum
{
    public ResponseStatus(string? description, ResponseErrorType errorType, int responseErrorCode)
        : this(description, errorType, (TError)Enum.ToObject(typeof(TError), responseErrorCode)) { }

    public long HttpStatusCode { get; set; }
    public TError ResponseErrorCode { get; } = responseErrorCode;
    public ResponseErrorType ErrorType { get; } = errorType;
    public string? Description { get; } = description;

    public override string ToString() => $"[RequestStatus: HttpStatusCode={HttpStatusCode}, ErrorType={ErrorType}, "
        + $"ResponseErrorCode={ResponseErrorCode}, Description={Description}";
}

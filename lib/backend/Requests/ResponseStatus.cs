namespace Quorvik.Backend;

public enum ResponseErrorType
{
    NoError,
    /// <summary>The backend has said what is wrong.</summary>
    ResponseError,
    NetworkError,
    Timeout,
}

/// <summary>What the request layer does next.</summary>
public enum ErrorResponses { Continue, Retry, Fatal }

/// <summary>How a call went.</summary>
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

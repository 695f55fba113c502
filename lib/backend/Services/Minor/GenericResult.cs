namespace Quorvik.Backend;

/// <summary>Whether a call was successful, and its error. This game doesn't use it.</summary>
public class GenericResult
{
    public GenericResult(IResponse<Error>? response)
    {
        if (response != null) (IsSuccessful, ErrorStatus) = (response.IsSuccessful, response.Status);
    }

    public bool IsSuccessful { get; }
    public ResponseStatus<Error>? ErrorStatus { get; }

    public int ErrorCode => ErrorStatus switch
    {
        null => 0,
        { ErrorType: ResponseErrorType.NetworkError } => (int)Error.Unknown,
        { ErrorType: ResponseErrorType.Timeout } => (int)Error.VelqorTimeOut,
        _ => (int)ErrorStatus.ResponseErrorCode,
    };

    public override string ToString()
    {
        string start = $"[{GetType().Name}: IsSuccessful={IsSuccessful}";
        return ErrorStatus is not { } status ? start
            : $"{start}, ErrorCode={(int)status.ResponseErrorCode}, ErrorMessage={status.Description}";
    }
}

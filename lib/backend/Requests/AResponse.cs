using System.Text;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Evaluates the result of a request, and writes it into the log.</summary>
public abstract class AResponse<TError> : IResponse<TError> where TError : struct, Enum
{
    const int FirstSuccess = 200, FirstAfterSuccess = 300;
    /// <summary>Longer texts are files, such as a backup of a saved game, and are not logged.</summary>
    const int LongestNotedText = 2000;

    protected WebRequest? m_request;

    public virtual bool IsSuccessful => IsComplete && Status is null or { ErrorType: ResponseErrorType.NoError };
    public abstract object? ResponseData { get; }
    public virtual ResponseStatus<TError>? Status { get; protected set; }
    public abstract string MimeType { get; }
    public virtual bool IsComplete { get; protected set; }

    public virtual void HandleResponse(WebRequest webRequest, bool timedOut, double runTime)
    {
        m_request = webRequest;
        (IsComplete, Status) = (false, null);
        ProcessResponse(timedOut);
        LogRequest(runTime);
    }

    public virtual void Abort()
    {
        m_request?.Dispose();
        (IsComplete, Status) = (false, null);
    }

    public abstract void Complete();

    /// <summary>Null if the answer contains no error.</summary>
    protected abstract ResponseStatus<TError>? ParseResponse();

    void ProcessResponse(bool timedOut)
    {
        var request = m_request!;
        if (timedOut) Status = new("SERVER_TIME_OUT", ResponseErrorType.Timeout, 0);
        else if (request.IsConnectionError) Status = new(request.Error, ResponseErrorType.NetworkError, 0);
        // The error page of a broken server is no valid answer.
        else Status = ParseResponse() ?? (request.ResponseCode is >= FirstSuccess and < FirstAfterSuccess
            ? new("", ResponseErrorType.NoError, 0) : new("", ResponseErrorType.ResponseError, 0));
        Status.HttpStatusCode = request.ResponseCode;
    }

    void LogRequest(double runTime)
    {
        var request = m_request!;
        if (Log.CanLog(LogLevel.Info, LogID.SERVER_API))
        {
            string reply = !request.IsConnectionError && ResponseData != null ? $"\n[Response] {Readable(request.ReplyBytes)}" : "";
            Log.Info(LogID.SERVER_API, "[Request] {0} {1} Status: {2} - Time: {3}{4}", request.Method, request.Url, Status!.HttpStatusCode,
                runTime, reply);
        }
        if (request is { IsConnectionError: true, IsDone: true })
            Log.Error(LogID.SERVER_API, "[Request][Error] {0} {1} Status: {2} - Time: {3} Error: {4}", request.Method, request.Url,
                Status!.HttpStatusCode, runTime, request.Error);
    }

    /// <summary>The answer for the log, without tokens and session ids.</summary>
    static string Readable(byte[] reply)
    {
        if (JSON.Deserialise(reply) is not { } value) return Encoding.UTF8.GetString(reply).Trim();
        Mask(value);
        return JSON.Serialise(value, disableCharacterReEncoding: true);
    }

    static void Mask(object? value)
    {
        if (value is List<object?> list) list.ForEach(Mask);
        if (value is not Dictionary<string, object?> map) return;
        foreach (string key in map.Keys.ToArray())
            if (key is "token" or "session_id") map[key] = "***";
            else if (map[key] is string { Length: > LongestNotedText } text) map[key] = $"({text.Length} characters)";
            else Mask(map[key]);
    }
}

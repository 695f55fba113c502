using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>An answer that contains a JSON object.</summary>
public class JsonResponse<TError> : AResponse<TError> where TError : struct, Enum
{
    protected Dictionary<string, object?>? m_responseData;

    public override object? ResponseData => m_responseData;
    public override string MimeType => IResponse<TError>.Json;

    public override void Complete()
    {
        if (!IsComplete && m_responseData is { Count: > 0 } data && MessageDispatcher.Exists)
            MessageDispatcher.Instance.OnMessageReceived(data);
        IsComplete = true;
    }

    /// <summary>An error is reported even if it has no code or text.</summary>
    protected override ResponseStatus<TError>? ParseResponse()
    {
        try { m_responseData = JSON.Deserialise(m_request!.ReplyBytes) as Dictionary<string, object?>; }
        catch (FormatException) { m_responseData = null; }
        if (m_responseData == null || !m_responseData.TryGetValue("error", out object? found)) return null;
        var error = found as Dictionary<string, object?>;
        Helpers.TryGetTypedValue(error, CodeName, out int code);
        Helpers.TryGetTypedValue(error, "message", out string? message);
        return new(message, ResponseErrorType.ResponseError, code);
    }

    protected virtual string CodeName => "error";
}

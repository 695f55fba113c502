namespace Quorvik.Backend;

/// <summary>An answer whose data is used as it is.</summary>
public class DefaultResponse<TError> : AResponse<TError> where TError : struct, Enum
{
    byte[]? m_responseData;

    public override object? ResponseData => m_responseData;
    public override string MimeType => "application/octet-stream";

    public override void Complete() => IsComplete = true;

    protected override ResponseStatus<TError>? ParseResponse()
    {
        if (m_request!.ReplyBytes.Length > 0) m_responseData = m_request.ReplyBytes;
        return null;
    }
}

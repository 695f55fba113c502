namespace Quorvik.Backend;

/// <summary>Creates the response object for an answer, depending on its content type.</summary>
public class ResponseHandlerRegistry<TError> where TError : struct, Enum
{
    readonly Dictionary<string, Func<IResponse<TError>>> m_responseHandlerFactories = [];

    public ResponseHandlerRegistry() => RegisterDefaultResponseHandlers();

    public void RegisterResponseHandler<T>(string mimeType) where T : IResponse<TError>, new() =>
        m_responseHandlerFactories.Add(mimeType, static () => new T());

    public IResponse<TError> HandleResponse(WebRequest webRequest, bool timedOut, double runTime)
    {
        var response = m_responseHandlerFactories.TryGetValue(webRequest.ContentType, out var make) ? make() : CreateFallbackHandler();
        response.HandleResponse(webRequest, timedOut, runTime);
        return response;
    }

    protected virtual void RegisterDefaultResponseHandlers() => RegisterResponseHandler<JsonResponse<TError>>(IResponse<TError>.Json);
    protected virtual IResponse<TError> CreateFallbackHandler() => new DefaultResponse<TError>();
}

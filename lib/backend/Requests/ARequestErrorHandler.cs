namespace Quorvik.Backend;

/// <summary>Passes errors to their registered consumer; other errors are handled by the methods of the subclass.</summary>
public abstract class ARequestErrorHandler<TError> : IRequestErrorHandler<TError> where TError : struct, Enum
{
    const int Good = 200;

    readonly Dictionary<TError, IErrorConsumer<TError>> m_errorResponseHandlers = [];

    protected ARequestErrorHandler() => RegisterErrorHandlers();

    public virtual Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<TError> response)
    {
        if (request.WebRequest is { IsConnectionError: true }) return ShowNetworkErrorAsync(request, response);
        var status = response.Status;
        if (status != null && m_errorResponseHandlers.TryGetValue(status.ResponseErrorCode, out var consumer))
            return consumer.ConsumeAsync(status.ResponseErrorCode);
        return status is { HttpStatusCode: Good } ? Task.FromResult(ErrorResponses.Continue) : ShowUnhandledErrorAsync(request, response);
    }

    protected abstract void RegisterErrorHandlers();
    protected virtual void RegisterErrorHandlers<TRegistry>() where TRegistry : IErrorRegistry<TError>, new() =>
        new TRegistry().RegisterError(m_errorResponseHandlers);
    protected abstract Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<TError> response);
    protected virtual Task<ErrorResponses> ShowUnhandledErrorAsync(Request request, IResponse<TError> response) =>
        Task.FromResult(ErrorResponses.Continue);
}

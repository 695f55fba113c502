namespace Quorvik.Backend;

/// <summary>The backend always answers in JSON, whatever it says of its answer.</summary>
public sealed class VelqorResponseHandlerRegistry : ResponseHandlerRegistry<Error>
{
    protected override void RegisterDefaultResponseHandlers() => RegisterResponseHandler<VelqorJsonResponse>(IResponse<Error>.Json);
    protected override IResponse<Error> CreateFallbackHandler() => new VelqorJsonResponse();
}

/// <summary>Here the number of an error is called "code".</summary>
public sealed class VelqorJsonResponse : JsonResponse<Error>
{
    protected override string CodeName => "code";
}

/// <summary>Lets whoever called deal with what went wrong.</summary>
public class VelqorRequestErrorHandler : ARequestErrorHandler<Error>
{
    protected override void RegisterErrorHandlers() => RegisterErrorHandlers<VelqorErrorRegistry>();
    protected override Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<Error> response) =>
        Task.FromResult(ErrorResponses.Continue);
}

/// <summary>A game that is too old can do nothing but be renewed.</summary>
public sealed class VelqorErrorRegistry : IErrorRegistry<Error>
{
    public void RegisterError(IDictionary<Error, IErrorConsumer<Error>> consumers) =>
        consumers[Error.OldAppVersion] = ForceUpgradeHandler.Instance;
}

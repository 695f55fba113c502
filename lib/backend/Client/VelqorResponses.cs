namespace Quorvik.Backend;

/// <summary>Reads every answer as JSON, whatever its content type.</summary>
public sealed class VelqorResponseHandlerRegistry : ResponseHandlerRegistry<Error>
{
    protected override void RegisterDefaultResponseHandlers() => RegisterResponseHandler<VelqorJsonResponse>(IResponse<Error>.Json);
    protected override IResponse<Error> CreateFallbackHandler() => new VelqorJsonResponse();
}

/// <summary>In these answers the error code is named "code".</summary>
public sealed class VelqorJsonResponse : JsonResponse<Error>
{
    protected override string CodeName => "code";
}

/// <summary>Leaves errors to the caller, except those registered in VelqorErrorRegistry.</summary>
public class VelqorRequestErrorHandler : ARequestErrorHandler<Error>
{
    protected override void RegisterErrorHandlers() => RegisterErrorHandlers<VelqorErrorRegistry>();
    protected override Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<Error> response) =>
        Task.FromResult(ErrorResponses.Continue);
}

/// <summary>If the version of the game is too old, the player has to update it.</summary>
public sealed class VelqorErrorRegistry : IErrorRegistry<Error>
{
    public void RegisterError(IDictionary<Error, IErrorConsumer<Error>> consumers) =>
        consumers[Error.OldAppVersion] = ForceUpgradeHandler.Instance;
}

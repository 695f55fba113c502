namespace Quorvik.PlatformServices;

/// <summary>Contains nothing but its state, which tells that the platform may be called.</summary>
public sealed class RequestService : IRequestService
{
    public PlatformManager.InitialisationState InitState { get; private set; }

    public Task<bool> Initialise()
    {
        InitState = PlatformManager.InitialisationState.Initialised;
        return Task.FromResult(true);
    }

    public void Shutdown() => InitState = PlatformManager.InitialisationState.None;
}

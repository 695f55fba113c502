using Quorvik.Core.Logging;
using Quorvik.StandIns;
using static Quorvik.PlatformServices.PlatformManager;

namespace Quorvik.PlatformServices.GameService;

/// <summary>Signs the player in. If that fails, the game starts all the same.</summary>
[GameServicePlatform]
public sealed class GameServiceCoreService : ICoreService
{
    public InitialisationState InitState { get; private set; }

    public async Task<bool> Initialise()
    {
        InitState = InitialisationState.Initialising;
        var service = GameServices.Current;
        if (await service.Authenticate())
        {
            Log.Info(LogID.GAME_SERVICE, "GameServiceCoreService::Initialise::Authenticated as {0}", service.UserName);
            InitState = InitialisationState.Initialised;
        }
        else
        {
            Log.Warning(LogID.GAME_SERVICE, "GameServiceCoreService::Initialise::Authentication failed");
            InitState = InitialisationState.None;
        }
        return true;
    }

    public void Shutdown()
    {
        if (InitState == InitialisationState.Initialised) InitState = InitialisationState.None;
    }
}

namespace Quorvik.PlatformServices.GameService;

/// <summary>The game service lays nothing above the game.</summary>
[GameServicePlatform]
public sealed class GameServiceApplicationEventListener : AApplicationEventListener;

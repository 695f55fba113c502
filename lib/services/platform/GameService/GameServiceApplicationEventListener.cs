namespace Quorvik.PlatformServices.GameService;

/// <summary>Adds nothing, because the game service shows no overlay above the game.</summary>
[GameServicePlatform]
public sealed class GameServiceApplicationEventListener : AApplicationEventListener;

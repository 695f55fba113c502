namespace Quorvik.PlatformServices;

/// <summary>Signs the player in while it starts. A player who isn't is no failure: the state stays None.</summary>
public interface ICoreService : IService;

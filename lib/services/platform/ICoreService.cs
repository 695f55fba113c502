namespace Quorvik.PlatformServices;

/// <summary>Signs the player in during its initialisation. If nobody can be signed in, its state is None; that isn't an error.</summary>
public interface ICoreService : IService;

namespace Quorvik.PlatformServices;

/// <summary>Knows the signed-in player. Its state is Initialised if a player was signed in at the start.</summary>
public interface IUserService : IService<ICoreService, IApplicationEventListener>
{
    /// <summary>Null if nobody is signed in.</summary>
    AUser? PrimaryUser { get; }
}

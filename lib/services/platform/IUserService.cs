namespace Quorvik.PlatformServices;

/// <summary>Knows who plays. It is Initialised when somebody was signed in at the start.</summary>
public interface IUserService : IService<ICoreService, IApplicationEventListener>
{
    /// <summary>Null when nobody is signed in.</summary>
    AUser? PrimaryUser { get; }
}

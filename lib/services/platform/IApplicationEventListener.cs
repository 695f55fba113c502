namespace Quorvik.PlatformServices;

/// <summary>Tells whether the player looks at the game, and at nothing that the platform lays above it.</summary>
public interface IApplicationEventListener : IService<ICoreService>
{
    event Action<bool>? OnFocusChanged;
}

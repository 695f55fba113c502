namespace Quorvik.PlatformServices;

/// <summary>Tells whether the game has the focus and isn't covered by an overlay of the platform.</summary>
public interface IApplicationEventListener : IService<ICoreService>
{
    event Action<bool>? OnFocusChanged;
}

namespace Quorvik.PlatformServices.GameService;

/// <summary>Marks services for the game service, which exists on all systems that the game supports.</summary>
public sealed class GameServicePlatformAttribute : APlatformTypeAttribute
{
    public override bool IsValid => true;
}

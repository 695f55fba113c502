namespace Quorvik.PlatformServices.GameService;

/// <summary>Written for the game service, which is there on every system that we run on.</summary>
public sealed class GameServicePlatformAttribute : APlatformTypeAttribute
{
    public override bool IsValid => true;
}

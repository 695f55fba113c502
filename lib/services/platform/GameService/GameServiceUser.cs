using Quorvik.StandIns;

namespace Quorvik.PlatformServices.GameService;

/// <summary>The player as the game service knows them.</summary>
public sealed class GameServiceUser : AUser
{
    public GameServiceUser() => RequestUserName();

    public string UserId { get; } = GameServices.Current.UserId;
    public override bool IsLoggedIn => GameServices.Current.IsAuthenticated;

    public override string? GetSelectedLanguage() => null;

    public override string? RequestUserName()
    {
        if (IsLoggedIn) UserName = GameServices.Current.UserName;
        return UserName;
    }
}

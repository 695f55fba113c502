namespace Quorvik.Backend;

/// <summary>Creates accounts, and logs players in and out.</summary>
public sealed class UserService : OnlineService
{
    List<User> m_currentUserFriends = [];

    /// <summary>Raised with null after a logout.</summary>
    public event Action<User?>? LoginChanged;
    public event Action<IReadOnlyList<User>>? FriendsUpdated;

    public User? CurrentUser { get; private set; }
    public bool IsCurrentUserAuthenticated => CurrentUser?.IsAuthenticated == true;
    public IReadOnlyList<User> CurrentUserFriends => m_currentUserFriends;

    public sealed record UserOpCompleted(bool Success, User? User, ResponseStatus<Error>? ResponseStatus);
    public sealed record UserListOpCompleted(bool Success, IReadOnlyList<User> Users, ResponseStatus<Error>? ResponseStatus);

    /// <summary>Creates an account; the player still has to log in.</summary>
    public async Task<UserOpCompleted> CreateAnonymousUser()
    {
        var response = await Call("/user/login/create", Request.Options.None,
            ("login", new Dictionary<string, object?> { ["type"] = "guid" }));
        var user = new User();
        bool isMade = Helpers.TryGetTypedValue(response?.Data, "user", out Dictionary<string, object?>? found) && user.Load(found!);
        return new(isMade, isMade ? user : null, response?.Status);
    }

    /// <summary>If it fails, the current player remains logged in.</summary>
    public async Task<UserOpCompleted> Login(string authType, string authToken)
    {
        var login = new OrderedDictionary<string, object?> { ["platform"] = "android", ["type"] = authType, ["token"] = authToken };
        var response = await Call("/user/login/login", CurrentUser == null ? Request.Options.None
            : Request.Options.RequireAuth, ("login", login));
        var user = new User();
        if (!Helpers.TryGetTypedValue(response?.Data, "login", out Dictionary<string, object?>? answer)
            || !Helpers.TryGetTypedValue(answer, "user", out Dictionary<string, object?>? found)
            || !Helpers.TryGetTypedValue(answer, "session_id", out string? session)
            || !user.Load(found!)) return new(false, null, response?.Status);
        user.SessionID = session!;
        SetCurrentUser(user);
        LoginChanged?.Invoke(user);
        return new(true, user, response!.Status);
    }

    public async Task<UserOpCompleted> ChangeCurrentUserAlias(string alias)
    {
        var response = await Call("/user/alias", Request.Options.RequireAuth, ("alias", alias));
        bool isChanged = Helpers.TryGetTypedValue(response?.Data, "alias", out string? taken);
        if (isChanged) CurrentUser?.Alias = taken!;
        return new(isChanged, CurrentUser, response?.Status);
    }

    public async Task<UserListOpCompleted> UpdateCurrentFriends()
    {
        var response = await Call("/user/login/friendslist", Request.Options.RequireAuth);
        var friends = new List<User>();
        if (!Helpers.TryGetTypedValue(response?.Data, "friends", out List<object?>? found)) return new(false, friends, response?.Status);
        foreach (var one in found!.OfType<Dictionary<string, object?>>())
        {
            var friend = new User();
            if (!friend.Load(one)) return new(false, friends, response!.Status);
            friends.Add(friend);
        }
        m_currentUserFriends = friends;
        FriendsUpdated?.Invoke(friends);
        return new(true, friends, response!.Status);
    }

    public void SetCurrentUser(User user)
    {
        CurrentUser = user;
        m_currentUserFriends = [];
        UpdateCurrentFriends().Forget();
    }

    public void Logout()
    {
        CurrentUser = null;
        m_currentUserFriends = [];
        LoginChanged?.Invoke(null);
    }
}

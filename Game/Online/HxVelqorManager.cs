using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using Quorvik.Platform;
using Quorvik.TreeFlowManager;

/// <summary>The player's account: made at the first start, and known again ever after.</summary>
sealed class HxVelqorManager : VelqorManager<HxVelqorManager>, ISingletonInitialiser
{
    const string StoredId = "user:pid", StoredToken = "user:at", AuthType = "guid", Platform = "android";
    const long AppMessageRefreshIntervalSeconds = 300;

    readonly KeyStore m_keys = new(App.DataFolder);
    DateTimeOffset m_lastMessageRefresh;
    Task m_refreshingMessages = Task.CompletedTask;
    string m_authToken = "";

    /// <summary>Given the player's number, each time it is saved.</summary>
    public event Action<long>? OnVelqorIDChanged;

    public static HxVelqorManager HxInstance => Instance;

    public bool IsInitialised { get; private set; }
    /// <summary>0 for none.</summary>
    public long VelqorID { get; private set; }
    /// <summary>Proves who the player is, and is shown to nobody.</summary>
    public string AuthToken => m_authToken;
    /// <summary>Of the last login.</summary>
    public User? VelqorUser { get; set; }
    public bool HasExistingLogin => VelqorID != 0 && !string.IsNullOrEmpty(m_authToken);

    UserService Users => GetService<UserService>()!;

    public override async Task<bool> Initialise()
    {
        // Also when the first start has failed halfway and is tried again.
        if (!IsInitialised)
        {
            Backend.Open(ConfigManager.Instance.GetConfig<ConnectionConfig>()!);
            await base.Initialise();
            if (GetService<HxPurifyService>() == null) AddService(new HxPurifyService());
            if (GetService<LimitedTimeEventService>() == null) AddService(new LimitedTimeEventService());
            GetService<RemoteConfigService>()?.SetAppVersionNumber(Parameters.AppVersion);
            Users.LoginChanged -= OnLoginChanged;
            Users.LoginChanged += OnLoginChanged;
            FlowManager.Instance.OnRestartFlow -= OnRestartFlow;
            FlowManager.Instance.OnRestartFlow += OnRestartFlow;
            await Beside.Run(m_keys.Prepare);
            LoadUserDetails();
        }
        BackendCommands.Add();
        Log.Info(LogID.BOOT, "Initialise HxVelqorManager finished");
        return IsInitialised = true;
    }

    public async Task<bool> Login()
    {
        Log.Info(LogID.ONLINE, "HxVelqorManager - Login");
        if (!await TryVelqorHandshake() || !LoadUserDetails() && !await CreateNewUser() || !await LoginToUserService()) return false;
        SaveUserDetails(VelqorUser!);
        return true;
    }

    /// <summary>An answer without a token leaves the stored one: without it the account would be lost.</summary>
    public void SaveUserDetails(User user)
    {
        VelqorID = user.VelqorID;
        if (user.PrimaryAuthService?.Token is { Length: > 0 } token) m_authToken = token;
        DefaultSave.Instance.SetLong(StoredId, VelqorID);
        DefaultSave.Instance.SetString(StoredToken, m_keys.Seal(m_authToken));
        if (DefaultSave.Instance.HasUnsavedModifications) DefaultSave.Instance.SaveAsync().Forget();
        OnVelqorIDChanged?.Invoke(VelqorID);
    }

    /// <summary>Until the next login nobody plays here.</summary>
    public void Logout()
    {
        Users.Logout();
        VelqorUser = null;
    }

    /// <summary>
    /// From the next login on she is the player whom another save belongs to. A token that was sealed on another machine tells nothing:
    /// then she stays who she is.
    /// </summary>
    public void TakeUserOf(KeyValueSave other)
    {
        string stored = other.GetString(StoredToken) ?? "", token = KeyStore.IsSealed(stored) ? m_keys.Open(stored) ?? "" : stored;
        if (token.Length == 0) return;
        (m_authToken, VelqorID) = (token, other.GetLong(StoredId));
        DefaultSave.Instance.SetLong(StoredId, VelqorID);
        DefaultSave.Instance.SetString(StoredToken, m_keys.Seal(token));
    }

    /// <summary>Returns at once.</summary>
    public void SetUserAlias(string alias)
    {
        if (VelqorUser != null && VelqorUser.Alias != alias) SetUserAliasAsync(alias).Forget();
    }

    /// <summary>Whoever asks while somebody else does waits for the same answer.</summary>
    /// <param name="force">Also when the last time was only a moment ago.</param>
    public Task RefreshVelqorMessages(bool force = false)
    {
        // The machine may have slept in between, and its clock may have been set back.
        var now = Clock.Machine.GetUtcNow();
        bool isRecent = Math.Abs((now - m_lastMessageRefresh).TotalSeconds) < AppMessageRefreshIntervalSeconds;
        if (!m_refreshingMessages.IsCompleted || !force && isRecent) return m_refreshingMessages;
        m_lastMessageRefresh = now;
        return m_refreshingMessages = FetchMessages();
    }

    async Task FetchMessages()
    {
        try
        {
            using var silent = new VelqorRequestSilentContinueScope();
            if (GetService<MessagingService>() is { } messages) await messages.RefreshMessages(null, Platform);
        }
        catch (OperationCanceledException) { Log.Info(LogID.ONLINE, "Nobody is logged in, so there are no messages."); }
    }

    protected override IRequestErrorHandler<Error> CreateRequestHandler() => new HxVelqorErrorHandler();

    async Task<bool> TryVelqorHandshake()
    {
        Log.Info(LogID.ONLINE, "HxVelqorManager - TryVelqorHandshake");
        if (IsReady)
        {
            Log.Info(LogID.ONLINE, "HxVelqorManager - TryVelqorHandshake - Already connected");
            return true;
        }
        Log.Info(LogID.ONLINE, "HxVelqorManager - TryVelqorHandshake - Connecting");
        await Connect();
        if (IsReady) Log.Info(LogID.ONLINE, "Velqor Handshake success");
        else Log.Error(LogID.ONLINE, "Velqor Handshake failed");
        return IsReady;
    }

    async Task<bool> CreateNewUser()
    {
        Log.Info(LogID.ONLINE, "Creating new user");
        var made = await Users.CreateAnonymousUser();
        if (made is not { Success: true, User: { } user })
        {
            Log.Error(LogID.ONLINE, "Create User failed: {0}", made.ResponseStatus);
            return false;
        }
        SaveUserDetails(user);
        Log.Info(LogID.ONLINE, "Created User Succeeded: {0} - {1}", user.VelqorID, user.Alias);
        return true;
    }

    async Task<bool> LoginToUserService()
    {
        Log.Info(LogID.ONLINE, "Logging in");
        var login = await Users.Login(AuthType, m_authToken);
        if (login is not { Success: true, User: { } user })
        {
            Log.Error(LogID.ONLINE, "Velqor Login failed: {0}", login.ResponseStatus);
            return false;
        }
        Log.Info(LogID.ONLINE, "Velqor Login Success! ID: [{0} - {1}]", user.VelqorID, user.Alias);
        VelqorUser = user;
        return true;
    }

    /// <summary>True when there is a token. One that is stored in the clear is still read, and sealed with the next login.</summary>
    bool LoadUserDetails()
    {
        VelqorID = DefaultSave.Instance.GetLong(StoredId);
        string stored = DefaultSave.Instance.GetString(StoredToken) ?? "";
        m_authToken = KeyStore.IsSealed(stored) ? m_keys.Open(stored) ?? "" : stored;
        return m_authToken.Length > 0;
    }

    async Task SetUserAliasAsync(string alias)
    {
        using var silent = new VelqorRequestSilentContinueScope();
        await Users.ChangeCurrentUserAlias(alias);
    }

    static void OnLoginChanged(User? user) =>
        Log.Info(LogID.ONLINE, "OnLoginChangedCallback: [{0} - {1}]", $"{user?.VelqorID}", user?.Alias ?? "");

    void OnRestartFlow()
    {
        Log.Info(LogID.ONLINE, "HxVelqorManager - OnRestartFlow");
        Logout();
        (m_authToken, VelqorID) = ("", 0);
    }
}

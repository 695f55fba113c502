using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using Quorvik.StandIns;
using Quorvik.TreeFlowManager;

/// <summary>Manages the player's account, which is created at the first start and used from then on.</summary>
sealed class HxVelqorManager : VelqorManager<HxVelqorManager>, ISingletonInitialiser
{
    const string StoredId = "user:pid", StoredToken = "user:at", AuthType = "guid", Platform = "android";
    const long AppMessageRefreshIntervalSeconds = 300;

    readonly KeyStore m_keys = new(App.DataFolder);
    DateTimeOffset m_lastMessageRefresh;
    bool m_refreshingMessages;
    string m_authToken = "";

    /// <summary>The argument is the ID of the account; raised each time it is saved.</summary>
    public event Action<long>? OnVelqorIDChanged;

    public static HxVelqorManager HxInstance => Instance;

    public bool IsInitialised { get; private set; }
    /// <summary>0 for none.</summary>
    public long VelqorID { get; private set; }
    /// <summary>Authenticates the player; must never be shown.</summary>
    public string AuthToken => m_authToken;
    /// <summary>The account data from the last login.</summary>
    public User? VelqorUser { get; set; }
    public bool HasExistingLogin => VelqorID != 0 && !string.IsNullOrEmpty(m_authToken);

    UserService Users => GetService<UserService>()!;

    public override async Task<bool> Initialise()
    {
        // Needed again when an earlier attempt has failed.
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
        if (!await TryVelqorHandshake()) return false;
        bool isKnown = LoadUserDetails(), hasLostAccount = !isKnown && VelqorID != 0;
        if (!isKnown && !await CreateNewUser() || !await LoginToUserService()) return false;
        SaveUserDetails(VelqorUser!);
        if (hasLostAccount) await ExplainNewNumber();
        return true;
    }

    /// <summary>Keeps the stored token when the answer contains none; otherwise the account would be lost.</summary>
    public void SaveUserDetails(User user)
    {
        VelqorID = user.VelqorID;
        if (user.PrimaryAuthService?.Token is { Length: > 0 } token) m_authToken = token;
        DefaultSave.Instance.SetLong(StoredId, VelqorID);
        DefaultSave.Instance.SetString(StoredToken, m_keys.Seal(m_authToken));
        if (DefaultSave.Instance.HasUnsavedModifications) DefaultSave.Instance.SaveAsync().Forget();
        OnVelqorIDChanged?.Invoke(VelqorID);
    }

    /// <summary>Ends the session until the next login.</summary>
    public void Logout()
    {
        Users.Logout();
        VelqorUser = null;
    }

    /// <summary>
    /// Takes over the account from another saved game, for the next login. Does nothing when its token was encrypted on another machine,
    /// because it can't be read here.
    /// </summary>
    public void TakeUserOf(KeyValueSave other)
    {
        string stored = other.GetString(StoredToken) ?? "", token = KeyStore.IsSealed(stored) ? m_keys.Open(stored) ?? "" : stored;
        if (token.Length == 0) return;
        (m_authToken, VelqorID) = (token, other.GetLong(StoredId));
        DefaultSave.Instance.SetLong(StoredId, VelqorID);
        DefaultSave.Instance.SetString(StoredToken, m_keys.Seal(token));
    }

    /// <summary>Runs in the background.</summary>
    public void SetUserAlias(string alias)
    {
        if (VelqorUser != null && VelqorUser.Alias != alias) SetUserAliasAsync(alias).Forget();
    }

    /// <summary>Does nothing while another request for the messages is running.</summary>
    /// <param name="force">Also sends a request shortly after the last one.</param>
    public async Task RefreshVelqorMessages(bool force = false)
    {
        // Compares dates, because the machine may have slept meanwhile or its clock may have been set back.
        var now = Clock.Machine.GetUtcNow();
        bool isRecent = Math.Abs((now - m_lastMessageRefresh).TotalSeconds) < AppMessageRefreshIntervalSeconds;
        if (m_refreshingMessages || !force && isRecent) return;
        m_lastMessageRefresh = now;
        using var _ = new BoolInProgressScope(refreshing => m_refreshingMessages = refreshing);
        try
        {
            using var silent = new VelqorRequestSilentContinueScope();
            if (GetService<MessagingService>() is { } messages) await messages.RefreshMessages(null, Platform);
        }
        catch (OperationCanceledException) { Log.Info(LogID.ONLINE, "The player is not logged in, so there are no messages."); }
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

    /// <summary>
    /// Returns true when there is a token. Unencrypted tokens from older versions can still be read, and are encrypted at the next login.
    /// </summary>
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

    /// <summary>
    /// The token of the old account can't be decrypted if the file "device.key" was damaged or the saved game comes from another machine.
    /// </summary>
    async Task ExplainNewNumber() => await GenericMessagePopup.Instance.ShowMessage(new()
    {
        HeaderKey = "velqor.id", MessageKey = "velqor.new_number", MessageValues = [$"{VelqorID}"], ContinueKey = "BUTTON_OK",
    });

    static void OnLoginChanged(User? user) =>
        Log.Info(LogID.ONLINE, "OnLoginChangedCallback: [{0} - {1}]", $"{user?.VelqorID}", user?.Alias ?? "");

    void OnRestartFlow()
    {
        Log.Info(LogID.ONLINE, "HxVelqorManager - OnRestartFlow");
        Logout();
        (m_authToken, VelqorID) = ("", 0);
    }
}

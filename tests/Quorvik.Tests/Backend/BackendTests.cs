using System.Net;
using System.Text;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Platform;

namespace Quorvik.Tests.Backend;

/// <summary>The client against the backend within the game, and against the same one behind a port of this machine.</summary>
public sealed class BackendTests : IDisposable
{
    const int Patience = 20_000;

    const string Content = """
        {
          "resources": [{"resource_name": "Shop", "resource_version": "1.2", "key_values": {"open": "yes"}}],
          "events": [
            {"from": "2027-06-07T00:00:00Z", "everyWeeks": 2, "forDays": 7, "content": {"id": 5, "type": 258, "hash": "a", "data": {}}},
          ],
          "refusedWords": ["turnip"],
        }
        """;

    readonly TestApp m_app = new();
    HttpListener? m_listener;

    public void Dispose()
    {
        // It waits for its clients when it closes, and they for it.
        if (m_listener is { } listener) Task.Run(listener.Abort);
        m_app.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_is_made_and_known_again(bool isOnPort)
    {
        var (backend, manager) = Open(isOnPort);
        Wait(manager.Connect());
        var users = manager.GetService<UserService>()!;
        var made = Wait(users.CreateAnonymousUser()).User!;
        var login = Wait(users.Login("guid", made.PrimaryAuthService!.Token!));
        Assert.Equal((true, made.VelqorID), (login.Success, users.CurrentUser!.VelqorID));
        Assert.Equal("Willow", Wait(users.ChangeCurrentUserAlias("Willow")).User!.Alias);

        var config = manager.GetService<RemoteConfigService>()!;
        Assert.True(Wait(config.RequestLatestConfig()));
        Assert.Equal("yes", config.GetResource("Shop")!.GetResourceValue("open"));

        var time = manager.GetService<TimeService>()!;
        Wait(time.SynchroniseAsync(true));
        Assert.InRange(time.LocalToServerOffsetRaw, 3598, 3602);
        Assert.DoesNotContain("/user/login/friends", backend.Calls);
    }

    [Fact]
    public void A_document_is_kept_in_step_and_conflicts_are_told()
    {
        var (_, manager) = Open();
        LogIn(manager);
        var state = manager.GetService<PrivateUserStateService>()!;
        state.InitialiseLocalData();
        state.SetUserStateData("horse", "Hazel");
        Assert.Equal(PrivateUserStateService.SyncState.UpToDate, Wait(state.Synchronise())!.SyncState);

        // Another machine of the same player has written meanwhile.
        string known = state.LocalDataKey;
        state.SetUserStateData("horse", "Moth");
        Wait(state.Synchronise());
        state.LocalDataKey = known;
        state.SetUserStateData("horse", "Bracken");
        var conflict = Wait(state.Synchronise())!;
        Assert.Equal((false, PrivateUserStateService.SyncState.ConflictedServer), (conflict.Success, conflict.SyncState));
        Assert.Equal("Moth", conflict.ServerData!["horse"]);
        Assert.True(Wait(state.Resolve(PrivateUserStateService.ResolveChoice.Client))!.Success);
        Assert.Equal("Bracken", Wait(state.Synchronise(force: true))!.LocalData["horse"]);

        state.SetUserStateData("much", new string('x', 2 << 20));
        var refused = Wait(state.Synchronise())!;
        Assert.Equal((false, Error.UserStateTooBig), (refused.Success, refused.ServerResponse!.Status!.ResponseErrorCode));
    }

    [Fact]
    public void Events_come_in_turns_and_only_when_they_have_changed()
    {
        var (backend, manager) = Open();
        LogIn(manager);
        manager.AddService(new LimitedTimeEventService());
        var events = manager.GetService<LimitedTimeEventService>()!;
        var first = Wait(events.RefreshEvents([5]))!.Single();
        Assert.Equal(TimeSpan.FromDays(7), first.EndTime - first.StartTime);
        int calls = backend.Calls.Count(path => path == "/event/v1/ids/get");
        Assert.Same(first, Wait(events.RefreshEvents([5]))!.Single());
        Assert.Equal(calls, backend.Calls.Count(path => path == "/event/v1/ids/get"));
    }

    [Theory]
    [InlineData(BackendFailure.Kinds.Status, 500)]
    [InlineData(BackendFailure.Kinds.Error, 1001)]
    [InlineData(BackendFailure.Kinds.BadJson, 0)]
    [InlineData(BackendFailure.Kinds.Offline, 0)]
    public void No_failure_passes_for_success(BackendFailure.Kinds kind, int code)
    {
        var (backend, manager) = Open();
        backend.SetFailure("/user/login/create", new(kind, code) { Times = 1 });
        var users = manager.GetService<UserService>()!;
        Assert.False(Wait(users.CreateAnonymousUser()).Success);
        Assert.True(Wait(users.CreateAnonymousUser()).Success);
    }

    /// <summary>The hash was worked out with another program: HMAC-SHA1 over the message.</summary>
    [Fact]
    public void Calls_are_signed_as_the_studio_signs_them()
    {
        byte[] secret = [1, 2, 3, 4], control = [0xFF, 0x0F, 0, 0, 9];
        var config = new ConnectionConfig { AppKey = "k", AppSecretBytes = secret, ControlBytes = control };
        using var manager = new VelqorRequestManager("https://a", config, new Calm(), new(new HttpClientHandler()));
        Assert.Equal("1569b7ff8549b6b18de9ae5a9935705ba9d457aa",
            manager.CreateRequestHash(Encoding.UTF8.GetBytes("""{"alias":"Willow"}""")));
    }

    [Theory]
    [InlineData("https://other.example", true)]
    [InlineData("http://other.example", false)]
    [InlineData("file:///etc/hosts", false)]
    public void Nobody_is_led_to_where_the_token_could_be_read(string address, bool isSafe) =>
        Assert.Equal(isSafe, new ConnectionConfig { ServerURL = "https://first.example" }.MayLeadTo(address));

    [Fact]
    public void Secrets_are_opened_only_where_they_were_sealed()
    {
        string here = Path.Combine(m_app.Folder, "here"), there = Path.Combine(m_app.Folder, "there");
        string closed = new KeyStore(here).Seal("token");
        Assert.Equal("token", new KeyStore(here).Open(closed));
        Assert.Null(new KeyStore(there).Open(closed));
        Assert.Null(new KeyStore(here).Open(closed[..^8]));
        Assert.DoesNotContain("token", closed);
    }

    void LogIn(Manager manager)
    {
        var users = manager.GetService<UserService>()!;
        Wait(users.Login("guid", Wait(users.CreateAnonymousUser()).User!.PrimaryAuthService!.Token!));
    }

    (EmbeddedBackend Backend, Manager Manager) Open(bool isOnPort = false)
    {
        var config = new ConnectionConfig { ServerURL = EmbeddedBackend.Address };
        byte[] key = [.. config.AppSecretBytes.Select((one, i) => i < config.ControlBytes.Length
            ? (byte)(one ^ config.ControlBytes[i]) : (byte)0)];
        var backend = new EmbeddedBackend(() => BackendContent.Read(Content), Path.Combine(m_app.Folder, "backend.json"),
            static () => Clock.Machine.GetUtcNow().AddHours(1), config.AppKey, Encoding.ASCII.GetBytes(Convert.ToHexStringLower(key)));
        if (isOnPort) config.ServerURL = Listen(backend);
        else BackendTransport.Embed(backend);
        ConfigManager.Instance.AllConfigs.Add(config);
        var manager = new Manager { AutoInit = false };
        Scenes.Active.Add(new SceneObject("Backend") { new ForceUpgradeHandler(), manager });
        Wait(manager.Initialise());
        return (backend, manager);
    }

    string Listen(EmbeddedBackend backend)
    {
        for (int port = 18_400; ; port++)
            try
            {
                m_listener = new();
                m_listener.Prefixes.Add($"http://127.0.0.1:{port}/");
                m_listener.Start();
                Task.Run(() => Serve(m_listener, backend));
                return $"http://127.0.0.1:{port}";
            }
            catch (HttpListenerException) when (port < 18_500) { }
    }

    static async Task Serve(HttpListener listener, EmbeddedBackend backend)
    {
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            using var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            var (status, answer) = await backend.Answer(call.Request.Url!.AbsolutePath, body.ToArray());
            // It leads its clients back to its own door.
            if (call.Request.Url.AbsolutePath == "/handshake")
                answer = Encoding.UTF8.GetBytes($$"""{"address": "http://{{call.Request.UserHostName}}"}""");
            (call.Response.StatusCode, call.Response.ContentType) = (status, "application/json");
            call.Response.Close(answer, false);
        }
    }

    static T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    static void Wait(Task task)
    {
        long begin = Environment.TickCount64;
        while (!task.IsCompleted)
        {
            App.Frame();
            Assert.True(Environment.TickCount64 - begin < Patience, "Nobody answers.");
        }
        task.GetAwaiter().GetResult();
    }

    sealed class Manager : VelqorManager<Manager>;

    sealed class Calm : VelqorRequestErrorHandler
    {
        protected override void RegisterErrorHandlers() { }
    }
}

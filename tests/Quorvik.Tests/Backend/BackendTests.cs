using System.Text;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Notifications;
using Quorvik.StandIns;
using Quorvik.StandIns.Tests;
using static Quorvik.Tests.Backend.BackendBench;

namespace Quorvik.Tests.Backend;

/// <summary>Tests the client with the embedded backend, and with the same one behind a local port.</summary>
public sealed class BackendTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_account_can_log_in_again(bool isOnPort)
    {
        using var bench = new BackendBench(isOnPort);
        Wait(bench.Manager.Connect());
        Assert.True(bench.Manager.IsReady);
        var made = Wait(bench.Users.CreateAnonymousUser()).User!;
        var login = Wait(bench.Users.Login("guid", made.PrimaryAuthService!.Token!));
        Assert.Equal((true, made.VelqorID), (login.Success, bench.Users.CurrentUser!.VelqorID));
        Assert.Equal("Willow", Wait(bench.Users.ChangeCurrentUserAlias("Willow")).User!.Alias);

        var config = bench.Manager.GetService<RemoteConfigService>()!;
        Assert.True(Wait(config.RequestLatestConfig()));
        Assert.Equal("yes", config.GetResource("Shop")!.GetResourceValue("open"));

        var time = bench.Manager.GetService<TimeService>()!;
        Wait(time.SynchroniseAsync(true));
        Assert.InRange(time.LocalToServerOffsetRaw, 3598, 3602);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_document_is_synchronised_and_conflicts_are_reported(bool isOnPort)
    {
        using var bench = new BackendBench(isOnPort);
        var state = Document(bench);
        state.SetUserStateData("horse", "Hazel");
        Assert.Equal(PrivateUserStateService.SyncState.UpToDate, Wait(state.Synchronise())!.SyncState);

        // Another computer of the same player has written data in the meantime.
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

    /// <summary>A late reply only confirms the data that was sent with its request.</summary>
    [Fact]
    public void A_change_during_an_upload_is_sent_again()
    {
        using var bench = new BackendBench();
        var state = Document(bench);
        const string Update = "/user/state/update";
        bench.Backend.SetFailure(Update, new(BackendFailure.Kinds.Late, 300) { Times = 1 });
        state.SetUserStateData("horse", "Hazel");
        var first = state.Synchronise();
        while (!bench.Backend.Calls.ToArray().Contains(Update)) App.Frame();
        bench.Backend.SetFailure(Update, new(BackendFailure.Kinds.Status, 500) { Times = 1 });
        state.SetUserStateData("horse", "Moth");
        Assert.False(Wait(state.Synchronise())!.Success);
        Assert.True(Wait(first)!.Success);
        Assert.False(state.AllDataRevisionsSynced);
        Assert.True(Wait(state.Synchronise())!.Success);
        Assert.Equal("Moth", Wait(state.Synchronise(force: true))!.LocalData["horse"]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Weekly_events_follow_each_other_and_unchanged_ones_are_not_sent_again(bool isOnPort)
    {
        using var bench = new BackendBench(isOnPort);
        bench.LogIn();
        var events = new LimitedTimeEventService();
        bench.Manager.AddService(events);
        var first = Wait(events.RefreshEvents([5]))!.Single();
        Assert.Equal(TimeSpan.FromDays(7), first.EndTime - first.StartTime);
        Assert.Same(first, Wait(events.RefreshEvents([5]))!.Single());
    }

    [Theory]
    [InlineData(BackendFailure.Kinds.Status, 500, false)]
    [InlineData(BackendFailure.Kinds.Status, 500, true)]
    [InlineData(BackendFailure.Kinds.Error, 1001, false)]
    [InlineData(BackendFailure.Kinds.BadJson, 0, false)]
    [InlineData(BackendFailure.Kinds.BadJson, 0, true)]
    [InlineData(BackendFailure.Kinds.Offline, 0, false)]
    [InlineData(BackendFailure.Kinds.Offline, 0, true)]
    public void No_failed_request_is_reported_as_a_success(BackendFailure.Kinds kind, int code, bool isOnPort)
    {
        using var bench = new BackendBench(isOnPort);
        bench.Backend.SetFailure("/user/login/create", new(kind, code) { Times = 1 });
        Assert.False(Wait(bench.Users.CreateAnonymousUser()).Success);
        Assert.True(Wait(bench.Users.CreateAnonymousUser()).Success);
    }

    [Theory]
    [InlineData(null, 1)]
    [InlineData("{}", 1)]
    [InlineData("{\"Users\":[", 1)]
    [InlineData("{\"NextId\":0,\"Users\":[null,{\"Id\":7}]}", 8)]
    public void A_login_after_the_accounts_were_lost_creates_a_new_one(string? left, int id)
    {
        using var bench = new BackendBench();
        if (left != null) File.WriteAllText(bench.AccountsFile, left);
        Assert.Equal(id, Wait(bench.Users.Login("guid", "secret")).User!.VelqorID);
        Assert.DoesNotContain("secret", File.ReadAllText(bench.AccountsFile));
        string[] aside = Directory.GetFiles(Path.GetDirectoryName(bench.AccountsFile)!, "*.damaged-*");
        Assert.Equal(left is "{\"Users\":[" or "{}" ? 1 : 0, aside.Length);
    }

    /// <summary>The expected hash was computed with another program: HMAC-SHA1 of the message.</summary>
    [Fact]
    public void Requests_have_the_signature_that_the_backend_expects()
    {
        byte[] secret = [1, 2, 3, 4], control = [0xFF, 0x0F, 0, 0, 9];
        var config = new ConnectionConfig { AppKey = "k", AppSecretBytes = secret, ControlBytes = control };
        using var manager = new VelqorRequestManager("https://a", config, new Calm(), new(new HttpClientHandler()));
        Assert.Equal("1569b7ff8549b6b18de9ae5a9935705ba9d457aa",
            manager.CreateRequestHash(Encoding.UTF8.GetBytes("""{"alias":"Willow"}""")));
    }

    [Theory]
    [InlineData("https://first.example", "https://other.example", true)]
    [InlineData("https://first.example", "http://other.example", false)]
    [InlineData("https://first.example", "http://localhost", false)]
    [InlineData("http://first.example", "http://first.example", false)]
    [InlineData("http://127.0.0.1:80", "http://localhost:81", true)]
    [InlineData("http://127.0.0.1:80", "file:///etc/hosts", false)]
    public void Redirections_to_unsafe_addresses_are_refused(string server, string address, bool isSafe) =>
        Assert.Equal(isSafe, new ConnectionConfig { ServerURL = server }.MayLeadTo(address));

    [Theory]
    [InlineData("http://other.example", 9, "Only addresses with https are asked.")]
    [InlineData("file:///etc/hosts", 9, "Only addresses with https are asked.")]
    [InlineData("https://other.example", 9, "")]
    [InlineData("https://other.example", 8, "The reply is too long.")]
    public void Only_files_from_safe_addresses_and_of_limited_size_are_downloaded(string url, int largest, string error)
    {
        using var app = new TestApp();
        using var request = new WebRequest("GET", url, 60) { LargestAnswer = largest };
        Wait(request.Send(new(new NineBytes())));
        Assert.Equal((error, error.Length > 0, error.Length > 0 ? 0 : 9),
            (request.Error, request.IsConnectionError, request.ReplyBytes.Length));
    }

    [Fact]
    public void Encrypted_texts_can_only_be_read_with_the_key_of_the_same_machine()
    {
        using var app = new TestApp();
        string here = Path.Combine(app.Folder, "here"), there = Path.Combine(app.Folder, "there");
        string closed = new KeyStore(here).Seal("token");
        Assert.Equal("token", new KeyStore(here).Open(closed));
        Assert.Null(new KeyStore(there).Open(closed));
        Assert.Null(new KeyStore(here).Open(closed[..^8]));
        Assert.DoesNotContain("token", closed);
        // A file exists where the key's folder should be, so the key is only valid until the game ends.
        File.WriteAllText(Path.Combine(app.Folder, "file"), "");
        var keys = new KeyStore(Path.Combine(app.Folder, "file"));
        Assert.Equal("token", keys.Open(keys.Seal("token")));
    }

    [Fact]
    public void Services_continue_to_work_after_a_soft_restart()
    {
        using var bench = new BackendBench();
        string player = bench.LogIn();
        var cable = new Cable();
        NetworkState.MakeConnectivity = () => cable;
        SimpleSingletons.DestroyAll();
        Assert.Equal(NetworkState.Status.Unknown, NetworkState.CurrentState);
        Wait(bench.Users.Login("guid", player));
        TestScreen.Seconds(1);
        bench.Backend.Calls.Clear();

        PushNotifications.Instance.RegisterDevice();
        cable.Changed!(true);
        TestScreen.Seconds(1);
        Assert.Contains("/device/register/apn", bench.Backend.Calls);
        Assert.Contains("/time", bench.Backend.Calls);
    }

    static PrivateUserStateService Document(BackendBench bench)
    {
        bench.LogIn();
        var state = bench.Manager.GetService<PrivateUserStateService>()!;
        state.InitialiseLocalData();
        return state;
    }

    sealed class NineBytes : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(new byte[9]) });
    }

    sealed class Calm : VelqorRequestErrorHandler
    {
        protected override void RegisterErrorHandlers() { }
    }
}

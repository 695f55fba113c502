using System.Text;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.StandIns;

namespace Quorvik.Tests.Backend;

/// <summary>A client with its backend: either the embedded one, or the same behind a local port.</summary>
sealed class BackendBench : IDisposable
{
    const int Patience = 60_000;

    const string Content = """
        {
          "resources": [{"resource_name": "Shop", "resource_version": "1.2", "key_values": {"open": "yes"}}],
          "events": [
            {"from": "2027-06-07T00:00:00Z", "everyWeeks": 2, "forDays": 7, "content": {"id": 5, "type": 258, "hash": "a", "data": {}}},
          ],
          "consents": {
            "gdpr": {"consent": {"name": "Notes", "priority": 1, "consent_scheme": {"opt": {
              "scheme_id": "EU_GDPR_1", "ads_interaction": "set_consent", "user_action_type": "opt_in",
              "extra_options": ["set_do_not_sell"]}}}, "messages": []},
          },
          "refusedWords": ["turnip"],
        }
        """;

    readonly TestApp m_app;
    readonly BackendOnPort? m_port;

    /// <param name="folder">The folder of an earlier instance, to continue with its data.</param>
    public BackendBench(bool isOnPort = false, string? folder = null)
    {
        m_app = new(folder);
        var config = new ConnectionConfig { ServerURL = EmbeddedBackend.Address };
        byte[] key = [.. config.AppSecretBytes.Select((one, i) => i < config.ControlBytes.Length
            ? (byte)(one ^ config.ControlBytes[i]) : (byte)0)];
        Backend = new(() => BackendContent.Read(Content), AccountsFile,
            static () => Clock.Machine.GetUtcNow().AddHours(1), config.AppKey, Encoding.ASCII.GetBytes(Convert.ToHexStringLower(key)));
        if (isOnPort) config.ServerURL = (m_port = new(Backend)).Address;
        else BackendTransport.Embed(Backend);
        ConfigManager.Instance.SetConfig(config);
        Manager = new() { AutoInit = false };
        Scenes.Active.Add(new SceneObject("Backend") { new ForceUpgradeHandler(), Manager });
        Wait(Manager.Initialise());
    }

    public EmbeddedBackend Backend { get; }
    public TestManager Manager { get; }
    public string Folder => m_app.Folder;
    public string AccountsFile => Path.Combine(m_app.Folder, "backend.json");
    public UserService Users => Manager.GetService<UserService>()!;

    public void Dispose()
    {
        m_app.Dispose();
        m_port?.Dispose();
    }

    /// <summary>Returns the token of a new player.</summary>
    public string LogIn()
    {
        string token = Wait(Users.CreateAnonymousUser()).User!.PrimaryAuthService!.Token!;
        Wait(Users.Login("guid", token));
        return token;
    }

    public static T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    public static void Wait(Task task)
    {
        long begin = Environment.TickCount64;
        while (!task.IsCompleted)
        {
            App.Frame();
            Assert.True(Environment.TickCount64 - begin < Patience, "The request has no reply.");
        }
        task.GetAwaiter().GetResult();
    }

    public sealed class TestManager : VelqorManager<TestManager>;
}

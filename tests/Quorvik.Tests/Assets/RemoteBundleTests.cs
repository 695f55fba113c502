using System.Net;
using System.Text.Json;
using Quorvik.Assets;

namespace Quorvik.Tests.Assets;

public class RemoteBundleTests
{
    const string Url = "https://studio.example/{0}/{2}-{1}-{3}";

    readonly Server m_server = new();

    [Fact]
    public void A_server_can_add_and_update_bundles_and_each_is_downloaded_once()
    {
        using var shelf = new BundleShelf();
        shelf.Put("Old");
        shelf.Put("Same");
        var list = Serve(shelf, ("Old", "I am newer."), ("Same", "I am Same."), ("New", "I am new."));
        Open(shelf, list, Url);
        Assert.Equal(("I am newer.", "I am Same.", "I am new."), (Hello("Old"), Hello("Same"), Hello("New")));
        Assert.Equal([$"{Platform}/New", $"{Platform}/Old", "list"], m_server.Asked.Order());
        Assert.True(BundleShelf.Manager.IsAssetBundleCached("Old"));
        // The list of the bundles is downloaded as well.
        Assert.Equal(3, Directory.GetFiles(shelf.Kept).Length);
    }

    [Fact]
    public void The_next_start_only_downloads_damaged_files_again()
    {
        using var shelf = new BundleShelf();
        var list = Serve(shelf, ("New", "I am new."), ("Other", "I am other."));
        Open(shelf, list, Url);
        Assert.Equal(("I am new.", "I am other."), (Hello("New"), Hello("Other")));
        string kept = Path.Combine(shelf.Kept, BundleOf("New") + ".bundle");
        using (new TestApp(shelf.Restart()))
        {
            File.WriteAllText(kept, "rubbish");
            m_server.Asked.Clear();
            Open(shelf, list, Url);
            Assert.Equal(("I am new.", "I am other."), (Hello("New"), Hello("Other")));
            Assert.Equal([$"{Platform}/New"], m_server.Asked);
        }
    }

    [Fact]
    public void A_file_with_another_hash_is_not_used()
    {
        using var shelf = new BundleShelf();
        var list = Serve(shelf, ("New", "I am new."));
        string file = m_server.Files.Keys.Single(name => name != "/list");
        m_server.Files[file][^1] ^= 1;
        Open(shelf, list, Url);
        Assert.Null(Hello("New"));
        Assert.Single(Directory.GetFiles(shelf.Kept));
    }

    [Theory]
    [InlineData("http://studio.example/list", null)]   // HTTP is refused
    [InlineData("https://studio.example/lost", null)]  // the file doesn't exist
    [InlineData("https://studio.example/list", "00000000000000000000000000000000")]  // another hash
    public void Without_a_valid_list_the_game_uses_its_local_bundles(string url, string? hash)
    {
        using var shelf = new BundleShelf();
        shelf.Put("Old");
        var list = Serve(shelf, ("Old", "I am newer."));
        Open(shelf, new() { URL = url, Hash = hash ?? list.Hash }, Url);
        Assert.Equal("I am Old.", Hello("Old"));
        Assert.Single(shelf.Errors);
    }

    [Theory]
    [InlineData("""[{"name": "Old", "hash": "HASH", "size": 9, "needs": [null]}]""")]
    [InlineData("""[{"name": "/tmp/Old", "hash": "HASH", "size": 9, "needs": [], "distribution": {"embedded": "OnDemand"}}]""")]
    [InlineData("""[{"name": "Old", "hash": "../../Old", "size": 9, "needs": []}]""")]
    [InlineData("[null]"), InlineData("rubbish")]
    public void An_invalid_list_is_ignored_completely(string told)
    {
        using var shelf = new BundleShelf();
        shelf.Put("Old");
        Open(shelf, Serve(shelf, told.Replace("HASH", new('0', 32))), Url);
        Assert.Equal("I am Old.", Hello("Old"));
        Assert.Single(shelf.Errors);
    }

    static string Platform => AssetBundleUtils.GetPlatformName();

    void Open(BundleShelf shelf, ManagerDefinition list, string url) =>
        App.Wait(AssetBundleManager.Initialise(shelf.Folder, list, url, m_server));

    ManagerDefinition Serve(BundleShelf shelf, params (string Name, string Text)[] bundles)
    {
        var infos = bundles.Select(bundle =>
        {
            string path = BundleShelf.Put(Path.Combine(shelf.Folder, "../server"), bundle.Name, bundle.Text);
            byte[] data = File.ReadAllBytes(path);
            string hash = Bundle.HashOf(path);
            m_server.Files[$"/{Platform}/{Uri.EscapeDataString(bundle.Name)}-{hash}-77"] = data;
            return new AssetBundleInfo(bundle.Name, hash, data.Length, []) { CRC = 77 };
        });
        return Serve(shelf, JsonSerializer.Serialize(infos.ToArray()));
    }

    ManagerDefinition Serve(BundleShelf shelf, string told)
    {
        string list = BundleShelf.PutList(Directory.CreateDirectory(Path.Combine(shelf.Folder, "../server")).FullName, told);
        m_server.Files["/list"] = File.ReadAllBytes(list);
        return new() { URL = "https://studio.example/list", Hash = Bundle.HashOf(list) };
    }

    string BundleOf(string name) => m_server.Files.Keys.First(file => file.Contains($"/{name}-")).Split('-')[1];

    static string? Hello(string bundle)
    {
        BundleShelf.Manager.LoadAssetBundle(bundle);
        var operation = BundleShelf.Manager.LoadAssetAsync<string>(bundle, "Hello")!;
        App.Wait(operation.WaitForCompletion());
        return operation.GetAsset();
    }

    sealed class Server : HttpMessageHandler
    {
        public Dictionary<string, byte[]> Files { get; } = [];
        public List<string> Asked { get; } = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            string path = request.RequestUri!.AbsolutePath;
            lock (Asked) Asked.Add(path[1..].Split('-')[0]);
            return Task.FromResult(Files.TryGetValue(path, out byte[]? file)
                ? new HttpResponseMessage { Content = new ByteArrayContent(file) }
                : new HttpResponseMessage(HttpStatusCode.NotFound));
        }
    }
}

using System.Text;
using Quorvik.Backend;
using Quorvik.Core;

namespace Quorvik.Tests.Backend;

public class PayloadTests
{
    const string Contents = "123456789";

    [Theory]
    [InlineData("hats.BUNDLE", 0xCBF43926, true)]
    [InlineData("hats.bundle", 1, false)]
    [InlineData("hats.bundle", 0, true)]        // without a checksum
    [InlineData("hats.json", 1, true)]          // only bundles have a checksum
    public void A_bundle_with_a_wrong_checksum_is_not_used(string file, uint crc, bool isUsed)
    {
        using var app = new TestApp();
        ConfigManager.Instance.SetConfig(new ConnectionConfig());
        BackendTransport.Embed(new Files());
        using var result = Wait(WWWDownloader.DownloadPayload(new("", 1, $"https://files.invalid/{file}", "", "Hats", crc, 1)));
        Assert.Equal(isUsed ? Contents : "", Encoding.ASCII.GetString(result.WebRequest!.ReplyBytes));
    }

    static T Wait<T>(Task<T> task)
    {
        App.Wait(task);
        return task.Result;
    }

    sealed class Files : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(Encoding.ASCII.GetBytes(Contents)) });
    }
}

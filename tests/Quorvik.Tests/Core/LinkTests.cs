using Quorvik.Core;

public class LinkTests
{
    [Fact]
    public void The_link_to_the_support_page_contains_useful_data()
    {
        using var app = new TestApp();
        ConfigManager.Instance.SetConfig(new LinkConfig { SupportHost = "https://help.example.org" });
        Links.RegisterSupportInfoProvider(new Player());
        string asked = new Uri(Links.CustomerSupport()).Query;
        Assert.Equal(["?os", "osversion", "device", "locale", "appname", "bundleversion", "datetime", "player"],
            asked.Split('&').Select(pair => pair.Split('=')[0]));
        Assert.EndsWith("player=7%20%26%208", asked);
    }

    /// <summary>The ID of an installation must not change, as other services know it.</summary>
    [Fact]
    public void The_ID_of_an_installation_never_changes()
    {
        string folder, name;
        using (var app = new TestApp()) (folder, name) = (app.Folder, Parameters.UDID);
        using (new TestApp(folder)) Assert.Equal(name, Parameters.UDID);
        using (new TestApp()) Assert.NotEqual(name, Parameters.UDID);
    }

    [Theory]
    [InlineData("fr-CA", "fr,en;q=0.7,*;q=0.5")]
    [InlineData("zh-Hant-TW", "zh-TW,en;q=0.7,*;q=0.5")]
    [InlineData("en-GB", "en,*;q=0.5")]
    [InlineData("nb-NO", "no,en;q=0.7,*;q=0.5")]
    [InlineData("hi-IN", "en,*;q=0.5")]
    public void Requests_name_the_wanted_language(string language, string expected) =>
        Assert.Equal(expected,
            SystemLanguageHeaderMappings.GetHeaderStringFromSystemLanguage(SystemLanguageHeaderMappings.LanguageOf(language)));

    sealed class Player : ISupportInfoProvider
    {
        public void AppendSupportArgs(IDictionary<string, string> arguments) => arguments["player"] = "7 & 8";
    }
}

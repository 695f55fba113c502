using Quorvik.Core;

public class LinkTests
{
    [Fact]
    public void Only_the_studios_own_pages_are_opened()
    {
        using var app = new TestApp();
        Assert.Null(Links.CustomerSupport());
        ConfigManager.Instance.AllConfigs.Add(new LinkConfig { Support = new("https://help.example.org/ask") });
        Assert.StartsWith("https://help.example.org/ask?os=", Links.CustomerSupport()!.ToString());
        foreach (string page in (string[])["http://help.example.org/", "https://elsewhere.example.org/", "file:///help.example.org"])
            Assert.False(WebView.Load(new(page)));
    }

    [Theory]
    [InlineData("fr-CA", "fr,en;q=0.7,*;q=0.5")]
    [InlineData("zh-Hant-TW", "zh-TW,en;q=0.7,*;q=0.5")]
    [InlineData("en-GB", "en,*;q=0.5")]
    public void A_request_says_which_language_is_wanted(string language, string expected) =>
        Assert.Equal(expected, SystemLanguageHeaderMappings.GetHeaderStringFromSystemLanguage(language));
}

using Quorvik.Core;

/// <summary>Web pages of the game, for Browser.Follow.</summary>
static class HxLinks
{
    public const string URLShortName = "lunessa";

    public static string TermsOfUse => Link($"{URLShortName}/terms");
    public static string FAQ => Link($"{URLShortName}/faq");
    public static string ManageSubscriptions => Link($"{URLShortName}/manageplaysub");
    public static string RateGame => Link($"play/{URLShortName}");
    /// <summary>The link that is added to shared pictures; empty when no web page is configured.</summary>
    public static string GenericShare => Links.Config.ShortLinkHost is { Length: > 0 } host ? Links.Join(host, URLShortName) : "";
    public static string Socials_TikTok => Link($"{URLShortName}/tiktok");
    public static string Socials_Instagram => Link($"{URLShortName}/instagram");
    public static string Socials_Facebook => Link($"{URLShortName}/facebook");
    public static string MoreGames => Links.MoreGames();

    static string Link(string path) => Links.Join(Links.Config.LinkHost, path);
}

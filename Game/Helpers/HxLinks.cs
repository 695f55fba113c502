using Quorvik.Core;

/// <summary>The game's pages outside of it, for Browser.Follow.</summary>
static class HxLinks
{
    public const string URLShortName = "lunessa";

    public static string TermsOfUse => Link($"{URLShortName}/terms");
    public static string FAQ => Link($"{URLShortName}/faq");
    public static string ManageSubscriptions => Link($"{URLShortName}/manageplaysub");
    public static string RateGame => Link($"play/{URLShortName}");
    /// <summary>Goes along with what players share; empty as long as there is no such page.</summary>
    public static string GenericShare => Links.Config.ShortLinkHost is { Length: > 0 } host ? Links.Join(host, URLShortName) : "";
    public static string Socials_TikTok => Link($"{URLShortName}/tiktok");
    public static string Socials_Instagram => Link($"{URLShortName}/instagram");
    public static string Socials_Facebook => Link($"{URLShortName}/facebook");
    public static string MoreGames => Links.MoreGames();

    static string Link(string path) => Links.Join(Links.Config.LinkHost, path);
}

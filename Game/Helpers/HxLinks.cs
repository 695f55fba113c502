using Quorvik.Core;

/// <summary>The game's pages in the net. Without a host in the settings a link is only the way on it.</summary>
static class HxLinks
{
    public const string URLShortName = "lunessa";

    public static string TermsOfUse => Link($"{URLShortName}/terms");
    public static string FAQ => Link($"{URLShortName}/faq");
    public static string ManageSubscriptions => Link($"{URLShortName}/manageplaysub");
    public static string RateGame => Link($"play/{URLShortName}");
    public static string GenericShare => Join(Links.Config.ShortLinkHost, URLShortName);
    public static string Socials_TikTok => Link($"{URLShortName}/tiktok");
    public static string Socials_Instagram => Link($"{URLShortName}/instagram");
    public static string Socials_Facebook => Link($"{URLShortName}/facebook");
    public static string MoreGames => Links.MoreGames()?.ToString() ?? "";

    static string Link(string path) => Join(Links.Config.LinkHost, path);
    static string Join(string host, string path) => host.Length == 0 ? path : $"{host.TrimEnd('/')}/{path}";
}

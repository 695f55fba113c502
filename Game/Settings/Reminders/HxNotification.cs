using Quorvik.Localisation;
using Quorvik.Notifications;

/// <summary>Base class of reminders. Their text is in the player's language and is determined when the player leaves the game.</summary>
abstract class HxNotification(int notificationId, string textId) : ANotification
{
    /// <summary>A time in the past, for which no reminder is shown.</summary>
    protected static readonly DateTime DEFAULT_DATE_TIME = default;

    public override int NotificationId => notificationId;
    public override string Title => Translate($"{textId}.title", TitleParameters);
    public override string Body => Translate($"{textId}.desc", BodyParameters);

    protected virtual object[]? TitleParameters => null;
    protected virtual object[]? BodyParameters => null;

    protected static DateTime Now => HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();

    /// <summary>For debugging: describes the reminder that would be shown if the player left the game now.</summary>
    public override string ToString()
    {
        var time = new DateTimeOffset(DateTime.SpecifyKind(NotificationTimeUTC, DateTimeKind.Utc));
        var left = time - Clock.Machine.GetUtcNow();
        bool shows = ShouldShow && left > TimeSpan.Zero;
        string when = shows ? left.ToString("dd'd 'hh'h 'mm'm 'ss's'") : PadString("n/a", 15, ellipsis: false);
        return $"[{NotificationId} {(shows ? "show" : "skip")} {PadString(GetType().Name, 25, ellipsis: false)} in {when} | "
            + $"{PadString(Title, 25, ellipsis: true)}, {PadString(Body, 35, ellipsis: true)} | {DeepLink}]";
    }

    /// <summary>Returns a link that opens a screen and tells analytics that the player came from a reminder.</summary>
    protected static string LinkTo(string screen, NotificationEvents reason, string impression,
        params ReadOnlySpan<(string Key, string Value)> pairs) =>
        HxDeepLinkManager.BuildContextTrigger(screen, [.. pairs, .. HxDeepLinkManager.BuildDeepLinkQem($"{reason}", impression)]);

    /// <summary>Returns the name of the horse for the title; empty if there is no horse.</summary>
    protected static object[] NameOf(PlayerHorseModel? horse) => [horse?.HorseName ?? ""];
    protected static object[] NameOf(long horse) =>
        NameOf(horse >= 0 && PlayerHorseManager.Exists ? PlayerHorseManager.Instance.GetHorse(horse) : null);

    static string Translate(string key, object[]? parameters) => parameters == null
        ? LocalisationManager.Instance.Translate(key)
        : LocalisationManager.Instance.TranslateWithParameter(key, parameters);

    static string PadString(string text, int width, bool ellipsis) =>
        text.Length <= width ? text.PadRight(width) : text[..(width - 3)] + (ellipsis ? "..." : "");
}

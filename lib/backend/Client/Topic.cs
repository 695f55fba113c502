using Quorvik.Notifications;

namespace Quorvik.Backend;

/// <summary>The topics for which the backend sends push messages.</summary>
public static class Topic
{
    public static readonly Category
        PLATFORM = new("platform", true),
        TIMEZONE = new("timezone", true),
        LANGUAGE = new("lang", true),
        EVENT = new("event", false);
}

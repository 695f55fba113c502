using Quorvik.Notifications;
using Quorvik.Platform;

namespace Quorvik.Backend;

/// <summary>What the backend sends messages about.</summary>
public static class Topic
{
    public static readonly Category
        PLATFORM = new("platform", true),
        TIMEZONE = new("timezone", true),
        LANGUAGE = new("lang", true),
        EVENT = new("event", false);
}

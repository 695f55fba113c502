using Quorvik.UI;

enum BadgeTypes { None, Text, Dot, Numbered, Locked }

enum BadgePriorities { High, Medium, Low }

/// <summary>The content of a badge on a button: something is new, ready or locked.</summary>
readonly record struct BadgeContent(
    BadgeTypes BadgeType, BadgePriorities BadgePriority, string? LocalisationKey = null,
        object[]? LocalisationParams = null, int Number = -1)
    : ISuperButtonContent
{
    public static BadgeContent ClearBadge() => new(BadgeTypes.None, BadgePriorities.High);
    public static BadgeContent TextBadge(string textKey, object[]? localisationParams, BadgePriorities priority) =>
        new(BadgeTypes.Text, priority, textKey, localisationParams);
    public static BadgeContent NewBadge() => new(BadgeTypes.Text, BadgePriorities.High);
    public static BadgeContent DotBadge(BadgePriorities priority) => new(BadgeTypes.Dot, priority);
    public static BadgeContent NumberBadge(int number, BadgePriorities priority) => new(BadgeTypes.Numbered, priority, Number: number);
}

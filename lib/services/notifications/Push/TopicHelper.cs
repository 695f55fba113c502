using System.Text.RegularExpressions;

namespace Quorvik.Notifications;

/// <summary>Builds and checks names of topics: the category's name, "_" and the topic's own name.</summary>
public static partial class TopicHelper
{
    const char Separator = '_';
    const string CategoryPattern = "^[a-zA-Z0-9-.~%]{1,900}$", TopicPattern = "^[a-zA-Z0-9-_.~%]{1,900}$";

    public static void ValidateCategoryFormat(string? category)
    {
        if (category == null) throw new ArgumentException("Topic category name must be non-null");
        if (category.Length > 0 && !CategoryFormat().IsMatch(category))
            throw new ArgumentException($"Topic category name \"{category}\" does not pass regex requirement: {CategoryPattern}");
    }

    public static bool ValidateTopicFormat(string topic) => TopicFormat().IsMatch(topic);

    public static bool IsTopicInCategory(Category category, string fullTopicName) =>
        fullTopicName.IndexOf(Separator) is >= 0 and var end && fullTopicName[..end] == category.Name;

    /// <summary>Throws if the service would refuse the name.</summary>
    public static string FormatTopic(Category? category, string? name)
    {
        if (category == null) throw new ArgumentException($"Missing topic category for name {name}");
        if (string.IsNullOrEmpty(name)) throw new ArgumentException($"Missing topic name for category {category.Name}");
        string topic = category.Name.Length == 0 ? name : $"{category.Name}{Separator}{name}";
        return ValidateTopicFormat(topic) ? topic
            : throw new ArgumentException($"Topic \"{topic}\" does not pass regex requirement: {TopicPattern}\n");
    }

    [GeneratedRegex(CategoryPattern, RegexOptions.CultureInvariant)]
    private static partial Regex CategoryFormat();

    [GeneratedRegex(TopicPattern, RegexOptions.CultureInvariant)]
    private static partial Regex TopicFormat();
}

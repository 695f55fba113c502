namespace Quorvik.Notifications;

/// <summary>A category of push topics. In an exclusive category, a player can be subscribed to only one topic at a time.</summary>
public sealed class Category : IEquatable<Category>
{
    public Category(string categoryName, bool exclusiveTopic)
    {
        TopicHelper.ValidateCategoryFormat(categoryName);
        (Name, IsExclusive) = (categoryName, exclusiveTopic);
    }

    public string Name { get; }
    public bool IsExclusive { get; }

    public bool Equals(Category? other) => other != null && other.Name == Name;
    public override bool Equals(object? obj) => Equals(obj as Category);
    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);
}

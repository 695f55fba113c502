namespace Quorvik.Notifications;

/// <summary>What a message can be about. A player follows one topic of an exclusive category at a time.</summary>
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

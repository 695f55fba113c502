namespace Quorvik.UI;

/// <summary>A family of fonts: one of the system's, or one that comes with the game.</summary>
/// <param name="IsEmbedded">Its files lie in the content folder, as "NAME-Regular.ttf" and, if it has one, "NAME-Bold.ttf".</param>
public readonly record struct FontFamily(string FamilyName, bool IsEmbedded = false)
{
    public static implicit operator FontFamily(string familyName) => new(familyName);
}

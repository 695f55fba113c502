namespace Quorvik.Localisation;

/// <summary>A picture among those that are there from the very first frame.</summary>
/// <param name="SpriteName">One of several in the same place; empty for the picture of that name itself.</param>
public sealed record SpriteReference(string AssetPath, string SpriteName = "") : ISpriteField
{
    /// <summary>Null when there is none.</summary>
    public Sprite? Sprite => AssetPath.Length == 0 ? null
        : Bundle.Find<Sprite>(SpriteName.Length == 0 ? AssetPath : $"{AssetPath}/{SpriteName}");
}

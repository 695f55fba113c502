namespace Quorvik.Localisation;

/// <summary>A reference to a picture that is available from the first frame on.</summary>
/// <param name="SpriteName">Selects one of several pictures in the same asset; empty if the asset is a single picture.</param>
public sealed record SpriteReference(string AssetPath, string SpriteName = "") : ISpriteField
{
    /// <summary>Null if the picture doesn't exist.</summary>
    public Sprite? Sprite => AssetPath.Length == 0 ? null
        : Bundle.Find<Sprite>(SpriteName.Length == 0 ? AssetPath : $"{AssetPath}/{SpriteName}");
}

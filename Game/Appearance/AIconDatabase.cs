using Quorvik.Assets;
using Quorvik.Core;

/// <summary>Icons by ID, for menus.</summary>
abstract class AIconDatabase
{
    public SerializableDictionary<string, SpriteResourceField> Icons { get; init; } = [];

    /// <summary>Null when there is no icon; its place in the menu stays empty.</summary>
    public SpriteResourceField? GetUISprite(string id) => Icons.GetValueOrDefault(id);
}

sealed class AvatarCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCoatIconTextureDatabase : AIconDatabase;

using Quorvik.Assets;
using Quorvik.Core;

/// <summary>Small pictures by id, for menus.</summary>
abstract class AIconDatabase
{
    public SerializableDictionary<string, SpriteResourceField> Icons { get; init; } = [];

    /// <summary>Null when there is none; the place for it stays empty.</summary>
    public SpriteResourceField? GetUISprite(string id) => Icons.GetValueOrDefault(id);
}

sealed class AvatarCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCoatIconTextureDatabase : AIconDatabase;

using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Icons for the tags that describe how a horse looks.</summary>
sealed class HorseVisualIconDatabase
{
    /// <summary>The first matching entry is used.</summary>
    public SerializableDictionary<string, SpriteResourceField> HorseIconToTag { get; init; } = [];

    public SpriteResourceField? GetHorseTagSpriteFromTagID(string tagID)
    {
        if (BalancingManager.Get<TagTable>().Get(tagID) is { } tag) return GetHorseTagSpriteFromTag(tag);
        Log.Error(LogID.HORSE_VISUALS, "Couldn't find HorseVisualSprite with ID {0} in HorseVisualIconDatabase", tagID);
        return null;
    }

    public SpriteResourceField? GetHorseTagSpriteFromTag(TagDef horseTag)
    {
        if (!TagManager.IsTagOfType(horseTag.TagID, TagManager.TAG_HORSE_VISUAL))
        {
            Log.Error(LogID.HORSE_VISUALS, "Given tag is not a Horse Visual Tag: {0}", horseTag.TagID);
            return null;
        }
        foreach (var (tag, sprite) in HorseIconToTag)
            if (TagManager.IsTagOfType(horseTag.TagID, tag)) return sprite;
        Log.Error(LogID.HORSE_VISUALS, "Couldn't find HorseVisualSprite with ID {0} in HorseVisualIconDatabase", horseTag.TagID);
        return null;
    }
}

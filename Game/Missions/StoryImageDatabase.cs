using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of the story: what a clue shows, and later the faces of those who talk.</summary>
sealed class StoryImageDatabase(IReadOnlyDictionary<string, SpriteResourceField> storyImages)
{
    public const string Bundle = "clues.bundle";

    /// <summary>One for each clue that a mission leads to.</summary>
    public static StoryImageDatabase Load() => new(BalancingManager.Get<PointOfInterestObjectiveTable>().Rows
        .Select(row => row.ClueImage).Where(image => image.Length > 0).Distinct()
        .ToDictionary(image => image, image => new SpriteResourceField(Bundle, image)));

    /// <summary>Null, with a line in the log, for what nobody has drawn.</summary>
    public SpriteResourceField? GetImage(string key)
    {
        if (storyImages.TryGetValue(key, out var image)) return image;
        Log.Error(LogID.STORY, "Couldn't find story image with key: {0}", key);
        return null;
    }

    public List<string> GetImageKeys() => [.. storyImages.Keys];
}

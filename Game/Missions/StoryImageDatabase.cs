using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of the story: clues, and pictures in conversations.</summary>
sealed class StoryImageDatabase(IReadOnlyDictionary<string, SpriteResourceField> storyImages)
{
    public const string Bundle = "clues.bundle";

    /// <summary>Contains a picture for each clue, and all pictures of conversations.</summary>
    public static StoryImageDatabase Load() => new(BalancingManager.Get<PointOfInterestObjectiveTable>().Rows
        .Select(row => row.ClueImage).Where(image => image.Length > 0).Distinct()
        .Select(image => KeyValuePair.Create(image, new SpriteResourceField(Bundle, image)))
        .Concat(TalkPictures())
        .ToDictionary());

    /// <summary>Returns null and logs an error for an unknown key.</summary>
    public SpriteResourceField? GetImage(string key)
    {
        if (storyImages.TryGetValue(key, out var image)) return image;
        Log.Error(LogID.STORY, "Couldn't find story image with key: {0}", key);
        return null;
    }

    public List<string> GetImageKeys() => [.. storyImages.Keys];

    static IEnumerable<KeyValuePair<string, SpriteResourceField>> TalkPictures()
    {
        if (AssetBundleManager.Exists && AssetBundleManager.Instance.IsAssetBundleValid(StoryPictures.Bundle))
            return StoryPictures.All.Select(key => KeyValuePair.Create(key, new SpriteResourceField(StoryPictures.Bundle, key)));
        // These pictures can't be baked on a machine without a graphics driver; photographs of places replace them.
        string[] places =
        [
            "ranch_yard", "ranch_yard", "bell_square", "bell_square", "ashgrove_ranch", "hushwood", "the_grumbles", "lark_meadow",
            "lantern_hills", "hushwood", "ashgrove_ranch", "heron_water", "the_grumbles", "lark_meadow", "ashgrove_ranch",
        ];
        return StoryPictures.Backgrounds.Zip(places, (key, place) =>
            KeyValuePair.Create(key, new SpriteResourceField(LocationUIDatabase.Bundle, $"Place/{place}")))
            .Concat(StoryPictures.Inserts.Concat(StoryPictures.Notes).Select(key =>
                KeyValuePair.Create(key, new SpriteResourceField(LocationUIDatabase.Bundle, "Place/ashgrove_ranch"))))
            .Concat(PortraitFrame.Stances.Keys.Select(who => KeyValuePair.Create(StoryPictures.FaceOf(who),
                new SpriteResourceField(PortraitFrame.Bundle, PortraitFrame.FaceOf(who, PortraitFrame.Expressions[0])))));
    }
}

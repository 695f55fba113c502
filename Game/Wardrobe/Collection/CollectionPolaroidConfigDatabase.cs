/// <summary>Defines how the photo of the horse is framed, depending on the feature that it brought.</summary>
sealed class CollectionPolaroidConfigDatabase
{
    const string Body = "book_body", Face = "book_face", Legs = "book_legs";

    static readonly Dictionary<CollectibleSourceType, string> s_configs = new()
    {
        [CollectibleSourceType.HorseFaceMarking] = Face, [CollectibleSourceType.HorseTrait] = Face,
        [CollectibleSourceType.HorseLegMarking] = Legs,
    };

    public static string GetPosterID(ICollectible collectible) => s_configs.GetValueOrDefault(collectible.SourceType, Body);
}

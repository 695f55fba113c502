/// <summary>The categories of the collection book and their pages. No ID is used twice.</summary>
sealed class CollectionCategoriesDatabase
{
    public static CollectionCategoriesDatabase All { get; } = new()
    {
        Categories =
        [
            new("coats", "horse-head", UiSounds.Tack)
            {
                Subcategories =
                [
                    new("coats_colours", "horse", CollectibleType.Coat) { CountItemsInsteadOfGroups = true },
                    new("coats_diluted", "sun", CollectibleType.Dilution) { CountItemsInsteadOfGroups = true },
                    new("coats_patterned", "palette", CollectibleType.Pattern) { CountItemsInsteadOfGroups = true },
                    new("coats_marked", "story-horse", CollectibleType.Marking) { CountItemsInsteadOfGroups = true },
                ],
            },
            new("traits", "trust", UiSounds.PageTurn)
            {
                Subcategories = [new("traits_all", "trust", CollectibleType.Trait) { CountItemsInsteadOfGroups = true }],
            },
            new("tack", "saddle", UiSounds.Tack)
            {
                Subcategories =
                [
                    new("tack_sets", "book", CollectibleType.Tack),
                    Kind("saddles", "saddle", CollectibleType.Saddle), Kind("blankets", "rug", CollectibleType.Blanket),
                    Kind("bridles", "bridle", CollectibleType.Bridle),
                    Kind("breast_collars", "breast-collar", CollectibleType.BreastCollar),
                    Kind("horse_boots", "horse-boots", CollectibleType.Boots), Kind("manes", "mane", CollectibleType.Mane),
                    Kind("tails", "mane-comb", CollectibleType.Tail), Kind("tail_ribbons", "flower", CollectibleType.TailAccessory),
                    Kind("trails", "sparkle", CollectibleType.TrailEffect),
                ],
            },
            new("clothes", "hanger", UiSounds.Clothes)
            {
                Subcategories =
                [
                    new("clothes_sets", "book", CollectibleType.AvatarClothing),
                    Kind("hats", "hat", CollectibleType.Hat), Kind("tops", "top", CollectibleType.Top),
                    Kind("jackets", "jacket", CollectibleType.OverTop), Kind("trousers", "trousers", CollectibleType.Bottoms),
                    Kind("shoes", "boots", CollectibleType.Footwear), Kind("socks", "socks", CollectibleType.Hosiery),
                    Kind("scarves", "scarf", CollectibleType.Neckwear), Kind("hair_colours", "hair", CollectibleType.HairColour),
                ],
            },
        ],
    };

    public IReadOnlyList<Category> Categories { get; init; } = [];

    static Subcategory Kind(string id, string icon, CollectibleType type) => new(id, icon, type) { GroupItems = false };

    public sealed record Category(string ID, string Icon, string OnPressSFX)
    {
        public string NameKey => $"collection.category.{ID}";
        public IReadOnlyList<Subcategory> Subcategories { get; init; } = [];
        public CollectibleType CategoryCollectibleTypes =>
            Subcategories.Aggregate(CollectibleType.None, static (all, page) => all | page.CollectibleTypeMask);
    }

    public sealed record Subcategory(string ID, string Icon, CollectibleType CollectibleTypeMask)
    {
        public string NameKey => $"collection.page.{ID}";
        public string OnPressSFX { get; init; } = UiSounds.PageTurn;
        /// <summary>Groups the entries by sets; those without a set aren't shown.</summary>
        public bool GroupItems { get; init; } = true;
        public bool CountItemsInsteadOfGroups { get; init; }
        /// <summary>Shows the number of entries instead of that of complete sets.</summary>
        public bool CountItems => !GroupItems || CountItemsInsteadOfGroups;

        public bool ContainsItem(ICollectible? collectible) => collectible != null
            && collectible.CollectibleType.LiesWithin(CollectibleTypeMask) && (!GroupItems || collectible.SetId.Length > 0);
    }
}

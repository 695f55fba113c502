/// <summary>The backgrounds of offers. content/Store/BackingRecipe.cs creates them.</summary>
static class OfferLooks
{
    public const string BUNDLE = "offers.bundle", Welcome = "welcome";

    public static readonly string[]
        Horses = ["meadow", "wood", "lake", "hills"],
        Clothes = ["ribbons", "roses", "gingham", "lanterns"],
        Tack = ["boards", "horseshoes", "argyle", "clover"];

    public static OfferUIDatabase Database { get; } = new()
    {
        Defs = [Special("midsummer"), Special("harvest")],
        HorseLTOBackings = Backings(Horses), AvatarLTOBackings = Backings(Clothes), TackLTOBackings = Backings(Tack),
    };

    public static string WallOf(string backing) => $"Offer/Wall/{backing}";
    public static string PaperOf(string backing) => $"Offer/Paper/{backing}";

    static OfferUIDatabase.OfferUIDef Special(string name) => new(name, new(StorePictures.BUNDLE, $"store/offer_{name}"));

    static Dictionary<string, OfferUIDatabase.OfferBackingDef> Backings(string[] names) => names.ToDictionary(name => name,
        name => new OfferUIDatabase.OfferBackingDef(new(BUNDLE, PaperOf(name)), new(BUNDLE, WallOf(name))));
}

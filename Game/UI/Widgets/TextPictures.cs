using Quorvik.Core;
using Quorvik.UI;

/// <summary>Provides images for texts, as in "80 &lt;img=SoftCurrency/&gt;". All icons can be used by name too.</summary>
sealed class TextPictures : AInlineImageSet
{
    const string OfItem = "icon_";

    /// <summary>Symbols take the colour of the surrounding text; pictures such as coins keep their own.</summary>
    static readonly Dictionary<string, (string Icon, bool IsSign)> s_names = new()
    {
        ["SoftCurrency"] = ("coin-shoe", false), ["PremiumCurrency"] = ("amber", false), ["ScoutCurrency"] = ("coin-clover", false),
        ["ScoutEnergy"] = ("scout-energy", false), ["CommunityPoints"] = ("rosette", false),
        ["GameModeEnergy"] = ("energy", false), ["IVIWatchEnergy"] = ("play", false),
        ["Timer"] = ("clock", true), ["Lock"] = ("lock", true), ["Arrow"] = ("arrow-right", true), ["ArrowLeft"] = ("arrow-left", true),
        ["MissionHorse"] = ("horse-head", true), ["ClosetXP"] = ("hanger", true), ["BulletPoint"] = ("bullet", true),
    };

    readonly Dictionary<string, InlineImageInfo?> m_known = [];
    readonly Dictionary<string, InlineImageInfo?>.AlternateLookup<ReadOnlySpan<char>> m_byKey;

    public TextPictures() => m_byKey = m_known.GetAlternateLookup<ReadOnlySpan<char>>();

    public override InlineImageInfo? GetByKey(ReadOnlySpan<char> key)
    {
        // The arrow points to what follows it.
        if (key is "Arrow" && LayoutGroup.BeginsAtRight) key = "ArrowLeft";
        return m_byKey.TryGetValue(key, out var known) ? known : m_known[key.ToString()] = Picture(key.ToString());
    }

    static InlineImageInfo? Picture(string key)
    {
        string name = key.StartsWith(OfItem, StringComparison.Ordinal) ? key[OfItem.Length..] : key;
        var (icon, isSign) = s_names.GetValueOrDefault(key, (name.Replace('_', '-'), false));
        return Bundle.Find<Sprite>(isSign ? $"icon/{icon}/line" : $"icon/{icon}") is not { } image ? null
            : new(key, image) { MatchingGlyphHeight = 40, Pivot = new(0, 0.2f), AdvanceOffset = 4, InheritColour = isSign };
    }

    [AtStart]
    static void Register()
    {
        ConfigManager.Instance.SetConfig(new TextPictures());
        ConfigManager.Instance.SetConfig(new CustomStylesList(
            new("GenericHighlight", FontStyle.Bold, 1, "GenericHighlight"),
            new("strong", FontStyle.Bold, 1, "ink"),
            new("soft", FontStyle.Normal, 1, "inkSoft"),
            new("small", FontStyle.Normal, 0.8f, "inkSoft"),
            new("good", FontStyle.Bold, 1, "good"),
            new("bad", FontStyle.Bold, 1, "bad")));
    }
}

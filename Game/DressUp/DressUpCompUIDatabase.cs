using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The look of each competition's card: background, poster and text colours.</summary>
sealed class DressUpCompUIDatabase
{
    const string Story = "story_midsummer";

    static readonly (string Type, string PosterID)[] s_types = [("horse", "show_horse"), ("rider", "show_rider"), ("pair", "show_both")];
    static readonly string[] s_bands = ["early", "middle", "late"];

    readonly List<DressUpCompUIDef> m_defs = [];

    public DressUpCompUIDatabase()
    {
        m_defs.Add(new("first_show", ShowPosters.NameOf("country", "show_horse"), "country"));
        foreach (string theme in ShowPosters.Themes)
            if (theme == Story) m_defs.Add(new(Story, ShowPosters.NameOf(theme, "show_both"), theme));
            else
                foreach (var (type, poster) in s_types)
                    foreach (string band in s_bands) m_defs.Add(new($"{theme}_{type}_{band}", ShowPosters.NameOf(theme, poster), theme));
    }

    /// <summary>The name of a theme's background in the bundle.</summary>
    public static string PaperOf(string theme) => $"ShowRing/Paper/{theme}";

    /// <summary>Returns null and logs an error when there is no entry.</summary>
    public DressUpCompUIDef? GetDef(string compID)
    {
        var def = m_defs.Find(def => def.CompID == compID);
        if (def == null) Log.Error(LogID.DRESS_UP, "Couldn't find Dress Up Comp UI Def with ID {0} in DressUpUIDatabase", compID);
        return def;
    }

    public sealed record DressUpCompUIDef(string CompID, string PosterID, string Theme)
    {
        public SpriteResourceField BgImage { get; } = new(ShowRing.BundleName, PaperOf(Theme));
        public Colour TextColour { get; init; } = Palette.Cream;
        public Colour SubTextColour { get; init; } = Palette.CreamSoft;
        public bool UseTopText { get; init; }
        public bool OverrideCardUITextColour { get; init; }
        public Colour CardUITextColour { get; init; } = Colour.White;
        public Colour CardUISubTextColour { get; init; } = Colour.White;
    }
}

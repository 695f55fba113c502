using Game;
using Quorvik.Core.Logging;

/// <summary>What screens are made of, by name: surfaces, icons and small shapes. All of it is painted by the baker.</summary>
static class Skin
{
    static readonly HashSet<string> s_missing = [];

    /// <summary>What a panel, card or button is made of; its names stand in SurfaceLook.</summary>
    /// <param name="variant">A colour that it exists in, or a state: "hover", "pressed".</param>
    public static Image Surface(string name, string variant = "") =>
        new() { Sprite = SurfaceSprite(name, variant) ?? Miss("surface", name, variant), Kind = ImageKind.Sliced };

    /// <summary>Null when it has no such variant.</summary>
    public static Sprite? SurfaceSprite(string name, string variant = "") =>
        Bundle.Find<Sprite>(variant == "" ? $"surface/{name}" : $"surface/{name}/{variant}");

    /// <summary>The line around a surface that is "chosen" or has the "focus"; its box is as large as the surface.</summary>
    public static Image Ring(string surface, string state) =>
        new() { Sprite = SurfaceSprite(surface, state) ?? Miss("surface", surface, state), Kind = ImageKind.Sliced, TakesPointers = false };

    /// <summary>With ink, as on paper.</summary>
    public static Sprite Icon(string name) => Bundle.Find<Sprite>($"icon/{name}") ?? Miss("icon", name) ?? Blank;
    /// <summary>With cream, as on leather.</summary>
    public static Sprite CreamIcon(string name) => Bundle.Find<Sprite>($"icon/{name}/cream") ?? Miss("icon", name) ?? Blank;
    /// <summary>White lines only, for a colour of one's own.</summary>
    public static Sprite LineIcon(string name) => Bundle.Find<Sprite>($"icon/{name}/line") ?? Miss("icon", name) ?? Blank;

    /// <summary>All icons there are.</summary>
    public static IReadOnlyList<string> IconNames { get; private set; } = [];

    /// <summary>A stud, a dot, the tail of a balloon.</summary>
    public static Sprite Shape(string name) => Bundle.Find<Sprite>($"shape/{name}") ?? Miss("shape", name) ?? Blank;

    /// <summary>A sprite that fingers and mouse pass by.</summary>
    public static Image Picture(Sprite sprite, Colour? colour = null) =>
        new() { Sprite = sprite, Colour = colour ?? Colour.White, KeepAspect = true, TakesPointers = false };

    /// <summary>Stands for icons that nobody has drawn yet.</summary>
    static Sprite Blank
    {
        get
        {
            if (field != null) return field;
            var texture = new Texture(1, 1, linear: true) { Name = "Blank" };
            ((ReadOnlySpan<byte>)[0xC9, 0xB3, 0x8F, 0xFF]).CopyTo(texture.Pixels());
            texture.Apply();
            return field = new() { Texture = texture };
        }
    }

    /// <summary>Says once that there is no such picture.</summary>
    static Sprite? Miss(string kind, string name, string variant = "")
    {
        if (IconNames.Count > 0 && s_missing.Add($"{kind}/{name}/{variant}"))
            Log.Warning(LogID.UI, "There is no {0} \"{1}\"{2}.", kind, name, variant == "" ? "" : $" that is \"{variant}\"");
        return null;
    }

    /// <summary>Already the first picture of the game shows it.</summary>
    [AtStart]
    static void Open()
    {
        s_missing.Clear();
        string file = Path.Combine(App.ContentFolder, "skin.bundle");
        if (!File.Exists(file) || Bundle.OpenNow(file) is not { } bundle) return;
        IconNames = [.. from asset in bundle.Assets
                        where asset.StartsWith("icon/", StringComparison.Ordinal) && asset.LastIndexOf('/') == 4
                        select asset[5..]];
    }
}

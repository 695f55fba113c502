using Quorvik.Core.Logging;

/// <summary>Provides surfaces, icons and small shapes by name. The content baker creates them all.</summary>
static class Skin
{
    static readonly HashSet<string> s_missing = [];

    /// <summary>Returns the surface of a panel, card or button; SurfaceLook defines the names.</summary>
    /// <param name="variant">A colour in which the surface is available, or a state: "hover" or "pressed".</param>
    public static Image Surface(string name, string variant = "") =>
        new() { Sprite = SurfaceSprite(name, variant) ?? Miss("surface", name, variant), Kind = ImageKind.Sliced };

    /// <summary>Returns null if there is no such variant.</summary>
    public static Sprite? SurfaceSprite(string name, string variant = "") =>
        Bundle.Find<Sprite>(variant == "" ? $"surface/{name}" : $"surface/{name}/{variant}");

    /// <summary>Returns the outline for a surface in the state "chosen" or "focus". Its box must have the size of the surface.</summary>
    public static Image Ring(string surface, string state) =>
        new() { Sprite = SurfaceSprite(surface, state) ?? Miss("surface", surface, state), Kind = ImageKind.Sliced, TakesPointers = false };

    /// <summary>Returns an icon with dark lines, for light backgrounds.</summary>
    public static Sprite Icon(string name) => Bundle.Find<Sprite>($"icon/{name}") ?? Miss("icon", name) ?? Blank;
    /// <summary>Returns an icon with cream lines, for dark backgrounds.</summary>
    public static Sprite CreamIcon(string name) => Bundle.Find<Sprite>($"icon/{name}/cream") ?? Miss("icon", name) ?? Blank;
    /// <summary>Returns only the lines of an icon in white, so that they can be tinted.</summary>
    public static Sprite LineIcon(string name) => Bundle.Find<Sprite>($"icon/{name}/line") ?? Miss("icon", name) ?? Blank;

    /// <summary>The names of all icons.</summary>
    public static IReadOnlyList<string> IconNames { get; private set; } = [];

    /// <summary>Returns a small shape, such as a stud, a dot or the tail of a speech balloon.</summary>
    public static Sprite Shape(string name) => Bundle.Find<Sprite>($"shape/{name}") ?? Miss("shape", name) ?? Blank;

    /// <summary>Returns an image that ignores touch and mouse.</summary>
    public static Image Picture(Sprite sprite, Colour? colour = null) =>
        new() { Sprite = sprite, Colour = colour ?? Colour.White, KeepAspect = true, TakesPointers = false };

    /// <summary>A plain sprite, used if an icon is missing.</summary>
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

    /// <summary>Logs a warning the first time an image is missing.</summary>
    static Sprite? Miss(string kind, string name, string variant = "")
    {
        if (IconNames.Count > 0 && s_missing.Add($"{kind}/{name}/{variant}"))
            Log.Warning(LogID.UI, "There is no {0} \"{1}\"{2}.", kind, name, variant == "" ? "" : $" that is \"{variant}\"");
        return null;
    }

    /// <summary>Opens the bundle right at the start, as the first frame already uses it.</summary>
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

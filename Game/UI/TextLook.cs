using System.Runtime.InteropServices;
using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The fonts and languages of the game.</summary>
static class TextLook
{
    /// <summary>The fonts for normal text and for headings.</summary>
    public const string Text = "Text", Heading = "Heading";

    const string Arabic = "Arabic", Thai = "Thai";
    const float AirySpacing = 1.18f, ThaiHeadingDrop = 0.1f;

    /// <summary>These glyphs are created in the background at the start, so that no screen has to wait for them.</summary>
    const string FirstLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:;!?'’\"()-+/%…";

    /// <summary>All languages for which there are texts.</summary>
    public static LocalisationAssetManifest Languages => new(App.ContentFolder);

    static readonly FontFamily s_arabic = Embedded("NotoSansArabic"), s_hebrew = Embedded("NotoSansHebrew"),
        s_thai = Embedded("NotoSansThai"), s_japanese = Embedded("NotoSansJP");

    /// <summary>Bold fonts for headings in these scripts.</summary>
    static readonly FontFamily s_arabicHeading = Embedded("NotoNaskhArabicBold"), s_thaiHeading = Embedded("NotoSerifThaiExtraBold"),
        s_japaneseHeading = Embedded("NotoSerifJPBlack");

    /// <summary>Loads fonts and texts. Only needed for scenes that are opened without the normal start of the game.</summary>
    public static async Task Load()
    {
        await AssetBundleManager.Initialise();
        await LocalisationManager.Instance.InitialiseAsync(Languages);
    }

    /// <summary>Uses fonts with a larger line spacing for scripts with marks above and below the letters.</summary>
    public static LanguageGlobalFontSwitcher Switcher() => new() { LanguageFontOverrides = [new("arabic", Arabic), new("thai", Thai)] };

    [AtStart]
    static void Register()
    {
        Lazy<Font> text = new(() => Load("Commissioner-Medium")), bold = new(() => Load("Commissioner-Bold")),
            heading = new(() => Load("Alegreya-ExtraBold"));
        OSFontFallbackConfig forText = Fallback(s_arabic, s_thai, s_japanese),
            forHeadings = Fallback(s_arabicHeading, s_thaiHeading, s_japaneseHeading);
        var fonts = new GlobalSdfFontList(With(1));
        fonts.AddOverrideSet(new(Arabic, With(AirySpacing)));
        fonts.AddOverrideSet(new(Thai, With(AirySpacing, ThaiHeadingDrop)));
        ConfigManager.Instance.SetConfig(fonts);
        ConfigManager.Instance.SetConfig(new GlobalFontList((Text, text), (Heading, heading)));

        (string, SmartTextProFontAsset)[] With(float lineSpacing, float headingDrop = 0) =>
        [
            (Text, new(() => text.Value, () => bold.Value) { OSFontFallback = forText, LineSpacing = lineSpacing }),
            (Heading, new(() => heading.Value) { OSFontFallback = forHeadings, LineSpacing = lineSpacing, Drop = headingDrop }),
        ];
    }

    static FontFamily Embedded(string name) => new(name) { EmbeddedFontGUID = name };

    /// <summary>
    /// Defines the fonts for characters that the game's main font lacks: for four scripts the game brings its own fonts, for others it uses
    /// those of the operating system. If these are missing too, the system chooses a font.
    /// </summary>
    static OSFontFallbackConfig Fallback(FontFamily arabic, FontFamily thai, FontFamily japanese)
    {
        return new(
            On(OSPlatform.Windows, ["Yu Gothic UI"], ["Microsoft YaHei UI"], ["Microsoft JhengHei UI"], ["Malgun Gothic"]),
            On(OSPlatform.OSX, ["Hiragino Sans"], ["PingFang SC"], ["PingFang TC"], ["Apple SD Gothic Neo"]),
            On(OSPlatform.Linux, ["Noto Sans CJK JP", "Noto Sans JP"], ["Noto Sans CJK SC", "Noto Sans SC"],
                ["Noto Sans CJK TC", "Noto Sans TC"], ["Noto Sans CJK KR", "Noto Sans KR"]));

        PlatformFontFallback On(OSPlatform platform, FontFamily[] rareJapanese, FontFamily[] simplified, FontFamily[] traditional,
            FontFamily[] korean) => new([platform],
            // All scripts are available in every language, as a horse's name can be written in another script.
            new("default", arabic, s_hebrew, thai, japanese), new("arabic", arabic, s_hebrew, thai, japanese),
            new("hebrew", s_hebrew, arabic, thai, japanese), new("thai", thai, arabic, s_hebrew, japanese),
            // The game's own font contains the common characters; rare ones can occur in the names of players.
            new("japanese", [japanese, .. rareJapanese, arabic, s_hebrew, thai]),
            new("chinese_simplified", simplified), new("chinese_traditional", traditional), new("korean", korean));
    }

    static Font Load(string name)
    {
        var font = Font.Load(File.ReadAllBytes(Path.Combine(App.ContentFolder, "fonts", $"{name}.ttf")));
        font.Prepare(FirstLetters);
        return font;
    }
}

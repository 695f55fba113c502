using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The fonts of the game, and the languages it speaks.</summary>
static class TextLook
{
    /// <summary>For reading, and for headings.</summary>
    public const string Text = "Text", Heading = "Heading";

    /// <summary>Made beside the start of the game, so that no screen has to wait for them.</summary>
    const string FirstLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:;!?'’\"()-+/%…";

    /// <summary>All languages that there are texts in.</summary>
    public static LocalisationAssetManifest Languages => new(App.ContentFolder);

    static readonly FontFamily s_arabic = Own("NotoSansArabic"), s_hebrew = Own("NotoSansHebrew"), s_thai = Own("NotoSansThai"),
        s_japanese = Own("NotoSansJP");

    /// <summary>Headings are written with a broad pen in these scripts, too.</summary>
    static readonly FontFamily s_arabicHeading = Own("NotoNaskhArabicBold"), s_thaiHeading = Own("NotoSerifThaiExtraBold"),
        s_japaneseHeading = Own("NotoSerifJPBlack");

    static readonly OSFontFallbackConfig s_forText = Fallback(s_arabic, s_thai, s_japanese),
        s_forHeadings = Fallback(s_arabicHeading, s_thaiHeading, s_japaneseHeading);

    /// <summary>What the start of the game does; for scenes that are opened without it.</summary>
    public static async Task Load()
    {
        await AssetBundleManager.Initialise();
        await LocalisationManager.Instance.InitialiseAsync(Languages);
    }

    [AtStart]
    static void Register() => ConfigManager.Instance.AllConfigs.Add(new GlobalSdfFontList(
        (Text, new(() => Load("Commissioner-Medium"), () => Load("Commissioner-Bold")) { OSFontFallback = s_forText }),
        (Heading, new(() => Load("Alegreya-ExtraBold")) { OSFontFallback = s_forHeadings })));

    static FontFamily Own(string name) => new(name, IsEmbedded: true);

    /// <summary>
    /// Scripts that our own fonts lack: four in fonts that come with the game, larger ones in fonts of Windows, macOS and Linux; beyond
    /// these the system chooses by itself.
    /// </summary>
    static OSFontFallbackConfig Fallback(FontFamily arabic, FontFamily thai, FontFamily japanese) => new(
        new("default", arabic, s_hebrew, thai, japanese), new("arabic", arabic), new("hebrew", s_hebrew), new("thai", thai),
        // Its font holds the signs of every day; a rare one in a player's name comes from the system.
        new("japanese", japanese, "Yu Gothic UI", "Hiragino Sans", "Noto Sans CJK JP", "Noto Sans JP"),
        new("chinese_simplified", "Microsoft YaHei UI", "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC"),
        new("chinese_traditional", "Microsoft JhengHei UI", "PingFang TC", "Noto Sans CJK TC", "Noto Sans TC"),
        new("korean", "Malgun Gothic", "Apple SD Gothic Neo", "Noto Sans CJK KR", "Noto Sans KR"));

    static Font Load(string name)
    {
        var font = Font.Load(File.ReadAllBytes(Path.Combine(App.ContentFolder, "fonts", $"{name}.ttf")));
        font.Prepare(FirstLetters);
        return font;
    }
}

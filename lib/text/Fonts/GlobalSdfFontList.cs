using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The font families that the game's screens use.</summary>
public sealed class GlobalSdfFontList(params (string Key, SmartTextProFontAsset Font)[] fonts)
    : GenericGlobalFontList<SmartTextProFontAsset>(fonts)
{
    /// <summary>Null if the game defines no such list.</summary>
    public static GlobalSdfFontList? Instance => ConfigManager.Instance.GetConfig<GlobalSdfFontList>();

    /// <summary>Frees the memory of the fallback fonts. Characters that are still visible are loaded again.</summary>
    public void ReleaseFallbacks()
    {
        foreach (var (_, font) in DefaultFonts) font.OSFontFallback?.ReleaseFonts();
    }
}

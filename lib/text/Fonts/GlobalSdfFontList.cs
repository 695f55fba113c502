using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The families that screens are written in.</summary>
public sealed class GlobalSdfFontList(params (string Key, SmartTextProFontAsset Font)[] fonts)
    : GenericGlobalFontList<SmartTextProFontAsset>(fonts)
{
    /// <summary>Null while the game has none.</summary>
    public static GlobalSdfFontList? Instance => ConfigManager.Instance.GetConfig<GlobalSdfFontList>();

    /// <summary>Gives back the memory of all letters that our own fonts lack. Those that are still shown come again.</summary>
    public void ReleaseFallbacks()
    {
        foreach (var (_, font) in DefaultFonts) font.OSFontFallback?.ReleaseFonts();
    }
}

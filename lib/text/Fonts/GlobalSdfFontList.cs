using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>The game's fonts by name; a language with a script of its own can override some. Labels without a name get the first.</summary>
public sealed class GlobalSdfFontList(params (string Key, SmartTextProFontAsset Font)[] fonts) : AKeyedList<SmartTextProFontAsset>(fonts)
{
    /// <summary>Null while the game has none.</summary>
    public static GlobalSdfFontList? Instance => ConfigManager.Instance.GetConfig<GlobalSdfFontList>();

    /// <summary>Null when nobody knows the name.</summary>
    public SmartTextProFontAsset? GetFont(string key)
    {
        if (key.Length == 0 && fonts.Length > 0) key = fonts[0].Key;
        if (TryGet(key, out var font)) return font;
        Log.Warning(LogID.UI, "Couldn't find global font: {0}", key);
        return null;
    }

    /// <summary>Gives back the memory of all letters that our own fonts lack. Those that are still shown come again.</summary>
    public void ReleaseFallbacks()
    {
        foreach (var (_, font) in fonts) font.OSFontFallback?.ReleaseFonts();
    }

    private protected override string Kind => "font";
}

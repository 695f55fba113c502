using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Single fonts for labels that need no family.</summary>
public sealed class GlobalFontList(params (string Key, Lazy<Font> Font)[] fonts) : GenericGlobalFontList<Lazy<Font>>(fonts)
{
    /// <summary>Null while the game has none.</summary>
    public static GlobalFontList? Instance => ConfigManager.Instance.GetConfig<GlobalFontList>();
}

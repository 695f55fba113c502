using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Single fonts, for labels that don't need bold or italic styles.</summary>
public sealed class GlobalFontList(params (string Key, Lazy<Font> Font)[] fonts) : GenericGlobalFontList<Lazy<Font>>(fonts)
{
    /// <summary>Null if the game defines no such list.</summary>
    public static GlobalFontList? Instance => ConfigManager.Instance.GetConfig<GlobalFontList>();
}

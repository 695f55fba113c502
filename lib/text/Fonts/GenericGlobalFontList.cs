using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>
/// The game's fonts by name. Languages with their own script can override some of them. Labels without a font name use the first one.
/// </summary>
public abstract class GenericGlobalFontList<TFont>(params (string Key, TFont Font)[] fonts) : AKeyedList<TFont>(fonts)
    where TFont : class
{
    /// <summary>The fonts without overrides.</summary>
    public IReadOnlyList<(string Key, TFont Font)> DefaultFonts => fonts;

    public void AddOverrideSet(OverrideFontSet<TFont> set) => AddOverrides(set.Name, set.Fonts);

    /// <summary>Returns null for unknown names.</summary>
    public TFont? GetFont(string key)
    {
        if (key.Length == 0 && fonts.Length > 0) key = fonts[0].Key;
        if (TryGet(key, out var font)) return font;
        Log.Warning(LogID.UI, "Couldn't find global font: {0}", key);
        return null;
    }

    private protected override string Kind => "font";
}

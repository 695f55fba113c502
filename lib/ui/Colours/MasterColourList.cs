using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>The game's palette by name; a set of overrides can replace some of its colours at once.</summary>
public sealed class MasterColourList(params IEnumerable<MasterColour> colours)
    : AKeyedList<MasterColour>(colours.Select(colour => (colour.Key, colour)))
{
    static readonly MasterColour s_unknown = new("", new(1, 0, 1), true);

    /// <summary>Null while the game has none.</summary>
    public static MasterColourList? Instance => ConfigManager.Instance.GetConfig<MasterColourList>();

    public void AddOverrideSet(OverrideColourList set) =>
        AddOverrides(set.Name, set.OverrideColours.Select(static colour => (colour.Key, colour)));

    /// <summary>Magenta when nobody knows the name.</summary>
    public MasterColour GetColour(string colourKey)
    {
        if (TryGet(colourKey, out var colour)) return colour;
        Log.Warning(LogID.UI, "Couldn't find Colour: {0}", colourKey);
        return s_unknown;
    }

    private protected override string Kind => "colour";

    private protected override void Announce()
    {
        CustomStylesList.Instance?.InvalidateColourCache();
        base.Announce();
    }
}

/// <summary>Colours that take the place of others of the same names while their list is active.</summary>
public sealed record OverrideColourList(string Name, params IReadOnlyList<MasterColour> OverrideColours);

/// <summary>A named colour; without OverrideAlpha, whoever uses it keeps an alpha of his own.</summary>
public readonly record struct MasterColour(string Key, Colour Colour, bool OverrideAlpha = false);

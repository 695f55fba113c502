using System.Globalization;
using Quorvik.Core;
using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>Additional values of a product from the catalogue, which only the game uses. Names are not case-sensitive.</summary>
public sealed class ProductProperties
{
    const string Subtype = "Properties";

    readonly Dictionary<string, PropertyValue> m_properties = new(StringComparer.OrdinalIgnoreCase);

    public string Group => GetString("Group", "");

    /// <summary>Uses only the first entry of this kind.</summary>
    public void Update(ProductDefinition definition)
    {
        m_properties.Clear();
        var notes = definition.Payouts.FirstOrDefault(payout => payout is { Type: PayoutType.Other, Subtype: Subtype });
        if (JSON.Deserialise(notes?.Data) is not Dictionary<string, object?> values) return;
        foreach (var (name, value) in values)
            if (PropertyValue.Of(value) is { } property) m_properties.Add(name, property);
    }

    public string GetString(string key, string otherwise) => m_properties.TryGetValue(key, out var value) ? value.ToText() : otherwise;
    public int GetInt(string key, int otherwise) => m_properties.TryGetValue(key, out var value) ? value.ToInt(otherwise) : otherwise;

    /// <summary>Always null: only an editor could override prices.</summary>
    public EditorPriceOverrides? GetEditorOverrides() => null;
}

/// <summary>A string, an integer or a floating-point number.</summary>
public readonly record struct PropertyValue(PropertyValue.Kind ValueKind, string StringValue, long IntValue, double FloatValue)
{
    public enum Kind : byte { String, Integer, Float }

    /// <summary>Returns null for values of other types.</summary>
    internal static PropertyValue? Of(object? value) => value switch
    {
        string text => new(Kind.String, text, 0, 0),
        long number => new(Kind.Integer, "", number, 0),
        double number => new(Kind.Float, "", 0, number),
        _ => null,
    };

    internal string ToText() => ValueKind switch
    {
        Kind.Integer => IntValue.ToString(CultureInfo.InvariantCulture),
        Kind.Float => FloatValue.ToString(CultureInfo.InvariantCulture),
        _ => StringValue,
    };

    internal int ToInt(int otherwise) => ValueKind switch
    {
        Kind.Integer => unchecked((int)IntValue),
        Kind.Float => (int)FloatValue,
        _ => int.TryParse(StringValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : otherwise,
    };
}

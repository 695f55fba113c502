using System.Globalization;
using Quorvik.UI;

/// <summary>Tells a rarity by stars, by a word and by a colour, with whatever of these its maker gives it.</summary>
class RarityUI : Component
{
    static readonly Colour[] s_colours =
    [
        Colour.Hex(0x665241), Colour.Hex(0x73695C), Colour.Hex(0x477A3C), Colour.Hex(0x2C6E9B), Colour.Hex(0x74509C), Colour.Hex(0x9C5E08),
    ];

    public IReadOnlyList<SceneObject> RarityStars { get; init; } = [];
    public ASmartText? RarityNumText { get; init; }
    public LocaliseSmartText? RarityNameText { get; init; }
    /// <summary>A text with a place for the number.</summary>
    public LocaliseSmartText? RarityMaxLevelText { get; init; }
    /// <summary>Only that of the rarity is shown.</summary>
    public IReadOnlyDictionary<Rarity, SceneObject>? RarityObjects { get; init; }
    /// <summary>All that takes on the colour.</summary>
    public IReadOnlyList<Graphic> Tinted { get; init; } = [];

    public static Colour ColourOf(Rarity rarity) => s_colours[Math.Clamp((int)rarity, 0, s_colours.Length - 1)];

    public void Init(Rarity rarity)
    {
        int number = (int)rarity;
        for (int i = 0; i < RarityStars.Count; i++) RarityStars[i].Active = i < number;
        RarityNumText?.Text = number.ToString("N0", CultureInfo.InvariantCulture);
        RarityNameText?.Key = $"core.rarity.{number}";
        RarityMaxLevelText?.UpdateParameters(number);
        foreach (var (of, thing) in RarityObjects ?? new Dictionary<Rarity, SceneObject>()) thing.Active = of == rarity;
        foreach (var graphic in Tinted) graphic.Colour = ColourOf(rarity);
    }
}

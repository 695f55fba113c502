using System.Globalization;
using Quorvik.UI;

/// <summary>Tells a rarity by stars, by a word and by a colour, with whatever of these its maker gives it.</summary>
class RarityUI : Component
{
    public IReadOnlyList<SceneObject> RarityStars { get; init; } = [];
    public ASmartText? RarityNumText { get; init; }
    public LocaliseSmartText? RarityNameText { get; init; }
    /// <summary>A text with a place for the number.</summary>
    public LocaliseSmartText? RarityMaxLevelText { get; init; }
    /// <summary>Only that of the rarity is shown.</summary>
    public IReadOnlyDictionary<Rarity, SceneObject>? RarityObjects { get; init; }
    /// <summary>All that takes on the colour.</summary>
    public IReadOnlyList<Graphic> Tinted { get; init; } = [];

    static Colour ColourOf(Rarity rarity) =>
        Palette.Get($"Rarity{(Rarity)Math.Clamp((int)rarity, (int)Rarity.Default, (int)Rarity.Legendary)}");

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

using Quorvik.Core.Logging;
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
    public IReadOnlyList<HxMasterColorUIGraphic> Tinted { get; init; } = [];
    /// <summary>Texts have colours of their own, by their names in the palette.</summary>
    public IReadOnlyList<HxMasterColorUIGraphic> Texts { get; init; } = [];
    public IReadOnlyDictionary<Rarity, string> TextRarityColours { get; init; } = new Dictionary<Rarity, string>();
    public string DefaultTextColour { get; init; } = "BodyText";

    public void Init(Rarity rarity)
    {
        int number = (int)rarity;
        for (int i = 0; i < RarityStars.Count; i++) RarityStars[i].Active = i < number;
        RarityNumText?.Text = Utils.GetNumberString(number);
        RarityNameText?.Key = $"core.rarity.{number}";
        RarityMaxLevelText?.UpdateParameters(number);
        foreach (var (of, thing) in RarityObjects ?? new Dictionary<Rarity, SceneObject>()) thing.Active = of == rarity;
        Paint(Tinted, $"Rarity{rarity}", "Rarity colour doesn't exist in MasterColourList: {0}");
        Paint(Texts, TextRarityColours.GetValueOrDefault(rarity, DefaultTextColour),
            "Rarity Text colour doesn't exist in MasterColourList: {0}");
    }

    static void Paint(IReadOnlyList<HxMasterColorUIGraphic> graphics, string colour, string complaint)
    {
        if (graphics.Count == 0) return;
        if (MasterColourList.Instance?.Contains(colour) != true)
        {
            Log.Error(LogID.UI, complaint, colour);
            return;
        }
        foreach (var graphic in graphics) graphic.SetColour(colour, 1);
    }
}

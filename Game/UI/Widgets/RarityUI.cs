using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows a rarity by stars, text and colour, depending on which of these are set.</summary>
class RarityUI : Component
{
    public IReadOnlyList<SceneObject> RarityStars { get; init; } = [];
    public ASmartText? RarityNumText { get; init; }
    public LocaliseSmartText? RarityNameText { get; init; }
    /// <summary>A text with a placeholder for the number.</summary>
    public LocaliseSmartText? RarityMaxLevelText { get; init; }
    /// <summary>Only the object for the current rarity is active.</summary>
    public IReadOnlyDictionary<Rarity, SceneObject>? RarityObjects { get; init; }
    /// <summary>The graphics that get the colour of the rarity.</summary>
    public IReadOnlyList<HxMasterColorUIGraphic> Tinted { get; init; } = [];
    /// <summary>The texts, which have colours of their own in the palette.</summary>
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

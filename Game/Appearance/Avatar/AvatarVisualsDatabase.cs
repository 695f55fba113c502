using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;
using ShapeWeight = DeformationCageModifier.ShapeWeight;

/// <summary>Visuals for the slots that belong to the body. An unknown ID gives the default of its slot.</summary>
sealed class AvatarVisualsDatabase
{
    public SerializableDictionary<string, TextureResourceField> EyeColorResources { get; init; } = [];
    public SerializableDictionary<string, TextureResourceField> SkinColorResources { get; init; } = [];
    public SerializableDictionary<string, Colour> HairColors { get; init; } = [];
    public SerializableDictionary<string, IReadOnlyList<ShapeWeight>> BodyTypes { get; init; } = [];

    public Colour TryGetHairColor(string cosmeticID) =>
        Find(HairColors, AvatarCosmeticSlot.HairColour, cosmeticID, "Could not find Hair Color for ID: {0}. Defaulting to {1}");

    public TextureResourceField? TryGetEyeColorField(string cosmeticID) =>
        Find(EyeColorResources, AvatarCosmeticSlot.EyeColour, cosmeticID, "Could not find Eye Color field for id {0}. Defaulting to {1}");

    public TextureResourceField? TryGetSkinColorField(string cosmeticID) =>
        Find(SkinColorResources, AvatarCosmeticSlot.SkinColour, cosmeticID,
            "Could not find Skin Color field for ID: {0}. Defaulting to {1}");

    public IReadOnlyList<ShapeWeight>? TryGetBodyType(string cosmeticID) =>
        Find(BodyTypes, AvatarCosmeticSlot.Body, cosmeticID, "Could not find Body Type for ID: {0}. Defaulting to {1}");

    static T? Find<T>(Dictionary<string, T> all, AvatarCosmeticSlot slot, string cosmeticID, string warning)
    {
        if (all.TryGetValue(cosmeticID, out var found)) return found;
        string usual = BalancingManager.Get<AvatarCosmeticSlotDefTable>().GetSlot(slot)?.DefaultCosmeticID ?? "";
        Log.Warning(LogID.AVATAR_CONTROLLER, warning, cosmeticID, usual);
        return all.GetValueOrDefault(usual);
    }
}

using Quorvik.Core.KVS;

/// <summary>The cosmetics of an avatar.</summary>
interface IAvatarVisuals
{
    /// <summary>An emptied slot contains an empty ID.</summary>
    IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics { get; }
}

/// <summary>A rider: the player's avatar or another person.</summary>
sealed partial class AvatarModel : ARecord
{
    public enum AvatarGender { None, Male, Female }

    public AvatarModel() { }

    public AvatarModel(AvatarModel other)
    {
        (AvatarName, Gender) = (other.AvatarName, other.Gender);
        Visuals.EquippedCosmetics.Replace(other.Visuals.EquippedCosmetics);
    }

    public event Action<AvatarModel>? OnCosmeticsChanged;

    [Saved] public string AvatarName { get; set => Set(ref field, value); } = "";
    /// <summary>None until the avatar has been created.</summary>
    [Saved] public AvatarGender Gender { get; set => Set(ref field, value); }
    [Saved] public AvatarVisuals Visuals { get; } = new();

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics => Visuals.EquippedCosmetics;

    public string? GetEquippedCosmetic(AvatarCosmeticSlot slot) => Visuals.EquippedCosmetics.GetValueOrDefault(slot);

    /// <summary>Null takes off the current cosmetic. Returns false when nothing changes.</summary>
    public bool EquipCosmetic(AvatarCosmeticSlot slot, string? cosmeticID)
    {
        if (!Visuals.EquippedCosmetics.Put(slot, cosmeticID)) return false;
        OnCosmeticsChanged?.Invoke(this);
        return true;
    }

    public sealed class AvatarVisuals : ARecord, IAvatarVisuals
    {
        [Saved] public RecordMap<AvatarCosmeticSlot, string> EquippedCosmetics { get; } = [];
        IReadOnlyDictionary<AvatarCosmeticSlot, string> IAvatarVisuals.EquippedCosmetics => EquippedCosmetics;
    }
}

using Quorvik.Core.KVS;

/// <summary>What an avatar wears.</summary>
interface IAvatarVisuals
{
    /// <summary>A slot that was emptied holds an empty id.</summary>
    IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics { get; }
}

/// <summary>A rider: the player, or anybody else.</summary>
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
    /// <summary>None until the player has a look at all.</summary>
    [Saved] public AvatarGender Gender { get; set => Set(ref field, value); }
    [Saved] public AvatarVisuals Visuals { get; } = new();

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics => Visuals.EquippedCosmetics;

    public string? GetEquippedCosmetic(AvatarCosmeticSlot slot) => Visuals.EquippedCosmetics.GetValueOrDefault(slot);

    /// <summary>Null takes off what is there. False when nothing changes.</summary>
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

using Game;
using Quorvik.Assets;

/// <summary>Shows what can be worn on mannequins: plain linen bodies without a face.</summary>
sealed class CosmeticsMannequinsDisplay : Component
{
    public enum PreviewMode { Horse, Avatar }

    /// <summary>Its head; people have their own.</summary>
    const string Head = "mannequin_head";
    static readonly Colour s_linen = Colour.Hex(0xDCCFB6);

    /// <summary>A person that becomes the mannequin.</summary>
    public required Avatar3DInstance Avatar { get; init; }

    AModularCharacter AvatarCharacter => Avatar.ModularCharacter;

    /// <summary>Ends when the mannequin of this kind wears all that, and the other one is gone.</summary>
    public async Task Show(PreviewMode mode, IReadOnlyDictionary<HorseCosmeticSlot, string>? horseCosmetics,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? avatarCosmetics, CancellationToken stop)
    {
        Avatar.Owner.Active = false;
        await SetupAvatar(avatarCosmetics!, stop);
    }

    protected override void OnCreate() =>
        AvatarCharacter.SetMaterialPropertyOverrideData(new AvatarVisualData { SkinBaseMap = Plain(s_linen) });

    async Task SetupAvatar(IReadOnlyDictionary<AvatarCosmeticSlot, string> cosmetics, CancellationToken stop)
    {
        var fields = new List<PrefabResourceField?> { AvatarCosmeticManager.Instance.GetCosmeticData(Head) };
        foreach (var (slot, id) in cosmetics)
            if (slot is not (AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Hair) && AvatarDatabases.IsWorn(slot))
                fields.Add(AvatarCosmeticManager.Instance.GetCosmeticData(id));
        await ApplyCosmetics(AvatarCharacter, fields);
        if (!stop.IsCancellationRequested) Avatar.Owner.Active = true;
    }

    async Task ApplyCosmetics(AModularCharacter character, List<PrefabResourceField?> cosmetics)
    {
        using var resources = new BundleResourceFieldScope();
        foreach (var field in cosmetics)
            if (field != null) resources.AddBundleResourceField(field);
        await resources.LoadPendingBundleResourceFields();
        if (!this) return;
        character.SetWearables([.. cosmetics.Select(field => field?.Resource?.Sample.Get<AWearableVisualPrefab>())]);
        character.ApplyChanges(ignoreWhenDisabled: false);
        character.Owner.Active = true;
    }

    static Texture Plain(Colour colour)
    {
        var texture = new RenderTexture(4, 4);
        Painter.Into(texture, colour);
        return texture;
    }
}

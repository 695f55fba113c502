using Game;
using Quorvik.Assets;

/// <summary>Shows what can be worn on mannequins: plain linen bodies without a face.</summary>
sealed class CosmeticsMannequinsDisplay : Component
{
    public enum PreviewMode { Horse, Avatar }

    /// <summary>Its head; people have their own.</summary>
    const string Head = "mannequin_head";
    static readonly Colour s_linen = Colour.Hex(0xDCCFB6), s_thread = Colour.Hex(0xB09C78);

    CancellationTokenSource? m_showing;

    /// <summary>A horse that becomes the mannequin.</summary>
    public Horse3DInstance? Horse { get; init; }
    /// <summary>A person that becomes the mannequin.</summary>
    public Avatar3DInstance? Avatar { get; init; }

    /// <summary>Ends when the mannequin of this kind wears all that, and the other one is gone; a newer wish takes its place.</summary>
    public async Task Show(PreviewMode mode, IReadOnlyDictionary<HorseCosmeticSlot, string>? horseCosmetics,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? avatarCosmetics, CancellationToken stop)
    {
        m_showing?.Cancel();
        using var showing = m_showing = CancellationTokenSource.CreateLinkedTokenSource(stop);
        Horse?.ModularCharacter.Owner.Active = false;
        Avatar?.Owner.Active = false;
        try
        {
            if (mode == PreviewMode.Horse) await SetupHorse(Horse!, horseCosmetics!, showing.Token);
            else await SetupAvatar(Avatar!, avatarCosmetics!, showing.Token);
        }
        finally
        {
            if (m_showing == showing) m_showing = null;
        }
    }

    protected override void OnCreate()
    {
        if (Horse != null)
        {
            Horse.Figure.Proportions = HorseProportions.Of();
            Horse.ModularCharacter.SetMaterialPropertyOverrideData(
                HorseVisualData.Plain(Bundle.Get<Texture>("Horse/Relief"), s_linen, s_thread));
        }
        Avatar?.ModularCharacter.SetMaterialPropertyOverrideData(new AvatarVisualData { SkinBaseMap = Plain(s_linen) });
    }

    async Task SetupHorse(Horse3DInstance horse, IReadOnlyDictionary<HorseCosmeticSlot, string> cosmetics, CancellationToken stop)
    {
        var fields = new List<PrefabResourceField?>();
        foreach (var (slot, id) in cosmetics)
            if (slot != HorseCosmeticSlot.TrailEffect && id != "") fields.Add(HorseCosmeticManager.Instance.GetCosmeticData(id));
        await ApplyCosmetics(horse.ModularCharacter, fields, stop);
        horse.Figure.Reins.AreWorn = cosmetics.ContainsKey(HorseCosmeticSlot.Bridle);
    }

    async Task SetupAvatar(Avatar3DInstance avatar, IReadOnlyDictionary<AvatarCosmeticSlot, string> cosmetics, CancellationToken stop)
    {
        var fields = new List<PrefabResourceField?> { AvatarCosmeticManager.Instance.GetCosmeticData(Head) };
        foreach (var (slot, id) in cosmetics)
            if (slot is not (AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Hair) && AvatarDatabases.IsWorn(slot))
                fields.Add(AvatarCosmeticManager.Instance.GetCosmeticData(id));
        await ApplyCosmetics(avatar.ModularCharacter, fields, stop);
        if (!stop.IsCancellationRequested) avatar.Owner.Active = true;
    }

    async Task ApplyCosmetics(AModularCharacter character, List<PrefabResourceField?> cosmetics, CancellationToken stop)
    {
        using var resources = new BundleResourceFieldScope();
        foreach (var field in cosmetics)
            if (field != null) resources.AddBundleResourceField(field);
        await resources.LoadPendingBundleResourceFields();
        if (!this || stop.IsCancellationRequested) return;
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

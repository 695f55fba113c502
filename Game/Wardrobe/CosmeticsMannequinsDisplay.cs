using Quorvik.Assets;
using Quorvik.UI;

/// <summary>
/// Shows clothes or tack on linen mannequins. If it has cameras, the one is used that shows all pieces as close as possible.
/// </summary>
sealed partial class CosmeticsMannequinsDisplay : Component, IInformationView<AvatarCosmeticDef>, IInformationView<HorseCosmeticDef>
{
    public enum PreviewMode { Horse, Avatar }

    static readonly Colour s_linen = Colour.Hex(0xDCCFB6), s_thread = Colour.Hex(0xB09C78);

    CancellationTokenSource? m_showing;
    /// <summary>The horse's trail effect, which isn't worn.</summary>
    AHorseCosmeticMaterialOverrideHandler? m_nonWearableVisual;

    /// <summary>The horse that is used as a mannequin.</summary>
    public Horse3DInstance? Horse { get; init; }
    /// <summary>The person that is used as a mannequin.</summary>
    public Avatar3DInstance? Avatar { get; init; }
    /// <summary>Worn in slots that are otherwise empty; people have a head of linen.</summary>
    public IReadOnlyDictionary<AvatarCosmeticSlot, string> FixedAvatarWearables { get; init; } =
        new Dictionary<AvatarCosmeticSlot, string> { [AvatarCosmeticSlot.Face] = "mannequin_head" };
    public IReadOnlyDictionary<HorseCosmeticSlot, string> FixedHorseWearables { get; init; } = new Dictionary<HorseCosmeticSlot, string>();

    /// <summary>
    /// Shows pieces on a mannequin. Ends when they are loaded and the other mannequin is hidden. A newer call replaces an older one.
    /// </summary>
    public Task Show(PreviewMode mode, IReadOnlyDictionary<HorseCosmeticSlot, string>? horseCosmetics,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? avatarCosmetics, CancellationToken stop) =>
        ShowAsync(mode, horseCosmetics, avatarCosmetics, trail: null, stop);

    /// <summary>
    /// The same for a list of pieces, with the best camera for them. If several pieces have the same slot, the last one is used.
    /// </summary>
    public Task Show(
        PreviewMode mode, IReadOnlyList<AvatarCosmeticDef>? avatarCosmetics, IReadOnlyList<HorseCosmeticDef>? horseCosmetics)
    {
        if (mode == PreviewMode.Avatar)
        {
            SetupCamera(mode, avatarCosmetics!);
            return ShowAsync(mode, null, BySlot(avatarCosmetics!, static piece => piece.Slot), trail: null, DestroyToken);
        }
        SetupCamera(mode, horseCosmetics!);
        var worn = BySlot(horseCosmetics!, static piece => piece.Slot);
        return ShowAsync(mode, worn, null, worn.GetValueOrDefault(HorseCosmeticSlot.TrailEffect), DestroyToken);
    }

    public void Show(AvatarCosmeticDef cosmetic) => Show([cosmetic]);
    public void Show(HorseCosmeticDef cosmetic) => Show([cosmetic]);
    public void Show(IReadOnlyList<AvatarCosmeticDef> cosmetics) => Show(PreviewMode.Avatar, cosmetics, null).Forget();
    public void Show(IReadOnlyList<HorseCosmeticDef> cosmetics) => Show(PreviewMode.Horse, null, cosmetics).Forget();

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

    protected override void OnEnable() => CameraControls?.CaptureStartingRotation();

    async Task ShowAsync(PreviewMode mode, IReadOnlyDictionary<HorseCosmeticSlot, string>? horseCosmetics,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? avatarCosmetics, string? trail, CancellationToken stop)
    {
        m_showing?.Cancel();
        using var showing = m_showing = CancellationTokenSource.CreateLinkedTokenSource(stop);
        Horse?.ModularCharacter.Owner.Active = false;
        Avatar?.Owner.Active = false;
        try
        {
            if (mode == PreviewMode.Avatar) await SetupAvatar(Avatar!, avatarCosmetics!, showing.Token);
            else await SetupHorse(Horse!, horseCosmetics!, trail, showing.Token);
        }
        finally
        {
            if (m_showing == showing) m_showing = null;
        }
    }

    async Task SetupHorse(Horse3DInstance horse, IReadOnlyDictionary<HorseCosmeticSlot, string> cosmetics, string? trail,
        CancellationToken stop)
    {
        var fields = new List<PrefabResourceField?>();
        foreach (var (slot, id) in WithFixed(cosmetics, FixedHorseWearables))
            if (slot != HorseCosmeticSlot.TrailEffect && id != "") fields.Add(HorseCosmeticManager.Instance.GetCosmeticData(id));
        await ApplyCosmetics(horse.ModularCharacter, fields, stop);
        horse.Figure.Reins.AreWorn = !string.IsNullOrEmpty(cosmetics.GetValueOrDefault(HorseCosmeticSlot.Bridle));
        if (!stop.IsCancellationRequested && this) await ShowTrail(horse, trail, stop);
    }

    async Task SetupAvatar(Avatar3DInstance avatar, IReadOnlyDictionary<AvatarCosmeticSlot, string> cosmetics, CancellationToken stop)
    {
        var fields = new List<PrefabResourceField?>();
        foreach (var (slot, id) in cosmetics)
            if (id.Length > 0 && slot is not (AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Hair) && AvatarDatabases.IsWorn(slot))
                fields.Add(AvatarCosmeticManager.Instance.GetCosmeticData(id));
        // The mannequin has no face or hair of its own.
        foreach (var (slot, id) in FixedAvatarWearables)
            if (slot == AvatarCosmeticSlot.Face || string.IsNullOrEmpty(cosmetics.GetValueOrDefault(slot)))
                fields.Add(AvatarCosmeticManager.Instance.GetCosmeticData(id));
        await ApplyCosmetics(avatar.ModularCharacter, fields, stop);
        if (!stop.IsCancellationRequested && this) avatar.Owner.Active = true;
    }

    async Task ApplyCosmetics(AModularCharacter character, List<PrefabResourceField?> cosmetics, CancellationToken stop)
    {
        if (m_nonWearableVisual) m_nonWearableVisual!.Owner.Destroy();
        m_nonWearableVisual = null;
        using var resources = new BundleResourceFieldScope();
        foreach (var field in cosmetics)
            if (field != null) resources.AddBundleResourceField(field);
        await resources.LoadPendingBundleResourceFields();
        if (!this || stop.IsCancellationRequested) return;
        character.SetWearables([.. cosmetics.Select(field => field?.Resource?.Sample.Get<AWearableVisualPrefab>())]);
        await character.Fit();
        if (!this || stop.IsCancellationRequested) return;
        character.ApplyChanges(ignoreWhenDisabled: false);
        character.Owner.Active = true;
    }

    async Task ShowTrail(Horse3DInstance horse, string? trail, CancellationToken stop)
    {
        if (string.IsNullOrEmpty(trail)) return;
        var look = HorseCosmeticManager.Instance.GetTrailEffectData(trail);
        if (look != null) horse.ModularCharacter.SetMaterialPropertyOverrideData(look);
        if (HorseCosmeticManager.Instance.GetCosmeticData(trail) is not { } field) return;
        using var resources = new BundleResourceFieldScope();
        resources.AddBundleResourceField(field);
        await resources.LoadPendingBundleResourceFields();
        if (!this || stop.IsCancellationRequested || field.Resource is not { } prefab) return;
        SceneObject[] made;
        try { made = await prefab.SpawnMany([(default, Quaternion.Identity)], horse.ModularCharacter.Transform, stop); }
        catch (OperationCanceledException) { return; }
        if (!this || stop.IsCancellationRequested || made[0].Get<AHorseCosmeticMaterialOverrideHandler>() is not { } handler)
        {
            foreach (var one in made) one.Destroy();
            return;
        }
        made[0].Transform.LocalPosition = default;
        made[0].Transform.LocalRotation = Quaternion.Identity;
        made[0].MoveToLayer(horse.ModularCharacter.Owner.Layer);
        made[0].Active = true;
        (m_nonWearableVisual = handler).InitPreview();
        if (look != null) handler.ApplyMaterialPropertyOverride(-1, null, look);
    }

    static IEnumerable<KeyValuePair<TSlot, string>> WithFixed<TSlot>(
        IReadOnlyDictionary<TSlot, string> cosmetics, IReadOnlyDictionary<TSlot, string> always) where TSlot : struct, Enum =>
        cosmetics.Concat(always.Where(worn => string.IsNullOrEmpty(cosmetics.GetValueOrDefault(worn.Key))));

    static Dictionary<TSlot, string> BySlot<TSlot, TDef>(IReadOnlyList<TDef> cosmetics, Func<TDef, TSlot> slotOf)
        where TSlot : struct, Enum where TDef : class, ICosmeticDef
    {
        var worn = new Dictionary<TSlot, string>();
        foreach (var piece in cosmetics) worn[slotOf(piece)] = piece.CosmeticID;
        return worn;
    }

    static Texture Plain(Colour colour)
    {
        var texture = new RenderTexture(4, 4);
        Painter.Into(texture, colour);
        return texture;
    }
}

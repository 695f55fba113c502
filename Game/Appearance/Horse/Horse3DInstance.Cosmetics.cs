using Quorvik.Assets;

/// <summary>Tack, mane and tail are wearables of the modular character. Effects such as trails are separate objects.</summary>
partial class Horse3DInstance
{
    readonly record struct HorseMaterialOverrideHandlers(AHorseCosmeticMaterialOverrideHandler LoadedGObject, Prefab PrefabReference);

    readonly List<AWearableVisualPrefab> m_wearables = [];
    readonly List<Prefab> m_nonModularCharacterPrefabs = [];
    List<HorseMaterialOverrideHandlers> m_loadedPrefabs = [];
    bool m_hasReins;

    /// <summary>The IDs of all worn cosmetics.</summary>
    public IReadOnlyList<string> Worn { get; private set; } = [];

    /// <summary>Whether the horse has a rider, so that the stirrups must hang down.</summary>
    public bool IsRidden
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshWearables();
        }
    }

    /// <summary>Whether the horse also wears a halter, which isn't a cosmetic.</summary>
    public bool InHalter
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshWearables();
        }
    }

    /// <summary>Puts on the cosmetics that are currently in the horse's record.</summary>
    public async Task RefreshCosmetics(bool ignoreApplyWhenDisabled = true)
    {
        if ((m_expected ?? HorseDataModel) is { } horse)
            await Change(horse.EquippedCosmetics, null, ignoreApplyWhenDisabled, ResetCancellationToken());
        else Journal.Write(Severity.Error, "Attempt to refresh cosmetic when no model is set!", this);
    }

    /// <summary>Puts on these cosmetics instead of those in the record. When two share a slot, the later one is used.</summary>
    public void ApplyCosmetics(IReadOnlyList<HorseCosmeticDef> cosmetics, AWearableVisualPrefab[]? extraCosmetics = null)
    {
        var worn = new Dictionary<HorseCosmeticSlot, string>();
        foreach (var cosmetic in cosmetics) worn[cosmetic.Slot] = cosmetic.CosmeticID;
        Change(worn, extraCosmetics, true, ResetCancellationToken()).Forget();
    }

    async Task Change(IReadOnlyDictionary<HorseCosmeticSlot, string> cosmetics, AWearableVisualPrefab[]? extraCosmetics,
        bool ignoreApplyWhenDisabled, CancellationToken cancellationToken)
    {
        if (m_expected != null)
        {
            await Show(m_expected, cosmetics, extraCosmetics, ignoreApplyWhenDisabled, cancellationToken);
            return;
        }
        await ApplyCosmetics(cosmetics, cancellationToken, extraCosmetics);
        if (cancellationToken.IsCancellationRequested || !this) return;
        await m_modularCharacter.Fit();
        if (!cancellationToken.IsCancellationRequested && this) ApplyChanges(ignoreApplyWhenDisabled);
    }

    /// <summary>The reins are shown together with the bridle.</summary>
    void ApplyChanges(bool ignoreWhenDisabled)
    {
        Figure.Reins.AreWorn = m_hasReins;
        m_modularCharacter.ApplyChanges(ignoreWhenDisabled);
    }

    /// <summary>Sets the wearables for the next ApplyChanges.</summary>
    async Task ApplyCosmetics(IReadOnlyDictionary<HorseCosmeticSlot, string> cosmetics, CancellationToken cancellationToken,
        AWearableVisualPrefab[]? extraCosmetics = null)
    {
        using var loading = new BundleResourceFieldScope();
        var fields = new List<PrefabResourceField>();
        foreach (var (slot, cosmetic) in cosmetics)
        {
            if (string.IsNullOrEmpty(cosmetic) || TackHidden && !BelongsToHorse(slot)) continue;
            SetMaterialPropertyOverride(slot, cosmetic);
            if (HorseCosmeticManager.Instance.GetCosmeticData(cosmetic) is not { } field) continue;
            loading.AddBundleResourceField(field);
            fields.Add(field);
        }
        await loading.LoadPendingBundleResourceFields();
        if (cancellationToken.IsCancellationRequested || !this) return;

        m_wearables.Clear();
        m_nonModularCharacterPrefabs.Clear();
        foreach (var field in fields)
        {
            if (field.Resource is not { } prefab) continue;
            if (prefab.Sample.Get<AWearableVisualPrefab>() is { } wearable) m_wearables.Add(wearable);
            else if (prefab.Sample.Get<AHorseCosmeticMaterialOverrideHandler>() != null) m_nonModularCharacterPrefabs.Add(prefab);
        }
        m_wearables.AddRange(extraCosmetics ?? []);
        SetWearables();
        m_hasReins = !TackHidden && !string.IsNullOrEmpty(cosmetics.GetValueOrDefault(HorseCosmeticSlot.Bridle));
        Worn = [.. fields.Select(field => field.AssetName)];
        await SetNonModularCharacterPrefabs(cancellationToken);
    }

    /// <summary>If the horse is still being dressed, this takes effect when it is shown.</summary>
    void RefreshWearables()
    {
        SetWearables();
        if (Initialised) ApplyChanges(ignoreWhenDisabled: false);
    }

    void SetWearables()
    {
        List<AWearableVisualPrefab> worn = [.. m_wearables];
        if (IsRidden) worn.Add(HorseTemplates.Rider);
        if (InHalter) worn.Add(HorseTemplates.Halter);
        m_modularCharacter.SetWearables(worn);
    }

    static bool BelongsToHorse(HorseCosmeticSlot slot) =>
        slot is HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail or HorseCosmeticSlot.TrailEffect;

    void SetMaterialPropertyOverride(HorseCosmeticSlot slot, string cosmetic)
    {
        if (slot == HorseCosmeticSlot.TrailEffect && HorseCosmeticManager.Instance.GetTrailEffectData(cosmetic) is { } trail)
            m_modularCharacter.SetMaterialPropertyOverrideData(trail);
    }

    /// <summary>Keeps effects that are still needed, removes the others and loads new ones.</summary>
    async Task SetNonModularCharacterPrefabs(CancellationToken cancellationToken)
    {
        var kept = m_loadedPrefabs.FindAll(one => m_nonModularCharacterPrefabs.Contains(one.PrefabReference));
        foreach (var one in m_loadedPrefabs)
        {
            if (kept.Contains(one) || !one.LoadedGObject) continue;
            // Disposed at once, because otherwise the new effect would be removed together with it at the end of the frame.
            one.LoadedGObject.Dispose();
            one.LoadedGObject.Owner.Destroy();
        }
        m_loadedPrefabs = kept;
        var wanted = m_nonModularCharacterPrefabs.FindAll(prefab => !kept.Exists(one => one.PrefabReference == prefab));
        foreach (var prefab in wanted)
        {
            SceneObject[] made;
            try { made = await prefab.SpawnMany([(default, Quaternion.Identity)], Transform, cancellationToken); }
            catch (OperationCanceledException) { return; }
            if (cancellationToken.IsCancellationRequested || !this)
            {
                foreach (var one in made) one.Destroy();
                return;
            }
            var handler = made[0].Get<AHorseCosmeticMaterialOverrideHandler>()!;
            made[0].Transform.LocalPosition = default;
            made[0].Transform.LocalRotation = Quaternion.Identity;
            // In a studio, the camera only sees objects of its own layer.
            made[0].MoveToLayer(m_modularCharacter.Owner.Layer);
            made[0].Active = true;
            handler.Init(this, HorseController);
            m_loadedPrefabs.Add(new(handler, prefab));
        }
        ApplyMaterialPropertyOverrides(m_loadedPrefabs);
    }

    void ApplyMaterialPropertyOverrides(List<HorseMaterialOverrideHandlers> handlers)
    {
        foreach (var (handler, _) in handlers)
            if (m_modularCharacter.GetMaterialPropertyOverrideData(handler.DataType) is { } data)
                handler.ApplyMaterialPropertyOverride(-1, null, data);
    }
}

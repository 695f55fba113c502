using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <typeparam name="T">Data that the character keeps for each wearable.</typeparam>
abstract partial class AModularCharacter<T> : AModularCharacter where T : BaseVisualInstanceData, new()
{
    /// <summary>A wearable that is currently worn.</summary>
    protected sealed class WearableInstance
    {
        public T Visual { get; } = new();
        public required WearableVisualPrefab VisualPrefab { get; init; }
        public Material? OverrideMaterial { get; init; }
        /// <summary>The regions that other wearables hide.</summary>
        public CullingRegions CullingMask { get; set; }
        public bool CullCompletely { get; set; }

        public override string ToString() => VisualPrefab.ToString();
    }

    readonly List<WearableInstance> m_activeWearableList = [];
    readonly List<(WearableVisualPrefab Visual, Material? Material)> m_targetWearables = [];
    readonly List<DeformationCageModifier.ShapeWeight> m_shapeWeights = [], m_activeShapeWeights = [];
    BaseVisualPrefab? m_baseVisualPrefab;
    protected Transform? m_baseRootTransform;
    SkinnedRenderer[] m_baseRenderers = [];

    /// <summary>Tells which wearables cover which; without it, no wearable is hidden completely.</summary>
    public WearablePriorityMap? PriorityMap { get; init; }
    public bool ApplyParentLayerToVisuals { get; init; }
    public bool IgnoreClothPhysics { get; init; }

    public BaseVisualPrefab? ActiveBaseVisual { get; private set; }
    public DeformationCageModifier? DeformationCageModifier { get; private set; }
    /// <summary>One renderer for each level of detail, from near to far.</summary>
    protected ReadOnlySpan<SkinnedRenderer> BaseRenderers => m_baseRenderers;

    public override IEnumerable<WearableVisualPrefab> ActiveWearables => m_activeWearableList.Select(instance => instance.VisualPrefab);

    public override void SetShapeWeights(IReadOnlyList<DeformationCageModifier.ShapeWeight>? shapeWeights)
    {
        m_shapeWeights.Clear();
        if (shapeWeights != null) m_shapeWeights.AddRange(shapeWeights);
    }

    public override void SetBaseVisual(BaseVisualPrefab? baseVisualPrefab) => m_baseVisualPrefab = baseVisualPrefab;
    public override Animator? GetBaseVisualAnimator() =>
        m_baseRootTransform ? m_baseRootTransform.Owner.Get<BaseVisualPrefab>()!.Animator : null;
    public override SkinnedRenderer? GetBaseSkinnedMeshRenderer() => m_baseRenderers.Length > 0 ? m_baseRenderers[0] : null;

    public override void SetWearables(IReadOnlyList<AWearableVisualPrefab?> visualPrefabs)
    {
        m_targetWearables.Clear();
        using var tags = new HashSetPoolScope<string>();
        foreach (var visual in visualPrefabs) if (visual != null) tags.HashSet.Add(visual.Tag);
        foreach (var visual in visualPrefabs)
            if (visual is not WearableVisualVariantSetPrefab set) AddTarget(visual);
            else
                foreach (var variant in set.Variants)
                    if (IsTaken(variant, tags.HashSet)) AddTarget(variant.VisualPrefab);
    }

    void AddTarget(AWearableVisualPrefab? visual)
    {
        if (visual is WearableVisualPrefab { IsIntentionallyEmpty: false } one) m_targetWearables.Add((one, null));
        if (visual is not WearableVisualCombinationPrefab all) return;
        foreach (var (each, material) in all.VisualPrefabList)
            if (!each.IsIntentionallyEmpty) m_targetWearables.Add((each, material));
    }

    static bool IsTaken(WearableVisualVariantSetPrefab.Variant variant, HashSet<string> tags) => variant.Rule switch
    {
        WearableVisualVariantSetPrefab.VisiblityRule.HideIfAnyFollowingTagExists => !tags.Overlaps(variant.VisibilityRuleTags),
        WearableVisualVariantSetPrefab.VisiblityRule.ShowIfAnyFollowingTagExists => tags.Overlaps(variant.VisibilityRuleTags),
        _ => false,
    };

    public override Task Fit()
    {
        if (ActiveBaseVisual is not { } body) return Task.CompletedTask;
        var cage = m_shapeWeights.TrueForAll(static shape => shape.Weight == 0) ? null : body.DeformationCageData;
        var fitting = new List<Task>();
        foreach (var renderer in m_targetWearables.Select(static one => one.Visual.ReferenceRenderer).Prepend(body.ReferenceRenderer))
            foreach (var (_, detail) in body.Levels)
                if (renderer != null) fitting.Add(Fit(renderer, detail, cage));
        return Task.WhenAll(fitting);
    }

    static async Task Fit(SkinnedRenderer renderer, int detail, DeformationCageData? cage)
    {
        if (renderer.Owner.Get<DetailMeshes>() is { } levels) await levels.Prepare(detail);
        if (DetailMeshes.Of(renderer, detail) is not { } mesh) return;
        if (!MeshData.IsRead(mesh) || cage != null && !cage.IsBound(MeshData.Of(mesh))) await Jobs.Beside(() => Fit(mesh, cage));
    }

    static void Fit(Mesh mesh, DeformationCageData? cage)
    {
        var data = MeshData.Of(mesh);
        cage?.Bind(data);
    }

    protected override void OnEnable() => ApplyChanges();
    protected override void OnDestroy() => DisposeDeformModifier();

    public override void ApplyChanges(bool ignoreWhenDisabled = true)
    {
        if (!this || ignoreWhenDisabled && !IsOn) return;
        bool hasNewShape = !m_activeShapeWeights.SequenceEqual(m_shapeWeights);
        if (hasNewShape)
        {
            m_activeShapeWeights.Clear();
            m_activeShapeWeights.AddRange(m_shapeWeights);
        }
        if (ActiveBaseVisual == null || ActiveBaseVisual != m_baseVisualPrefab)
        {
            if (!ChangeBase()) return;
        }
        else if (hasNewShape) UpdateBaseInstanceDeformShape();
        ReconcileWearables(hasNewShape);
        FinaliseVisualChanges(m_activeWearableList, Layer(m_activeWearableList));
        RaiseVisualUpdated();
    }

    /// <summary>If the body can't be built, it is reset, so that the next change tries again.</summary>
    bool ChangeBase()
    {
        if (ActiveBaseVisual != null)
        {
            ClearActiveWearableVisuals();
            DestroyBaseInstance();
            DisposeDeformModifier();
        }
        ActiveBaseVisual = m_baseVisualPrefab;
        InitDeformModifier();
        if (ActiveBaseVisual != null && InitNewBaseInstance(ActiveBaseVisual)) return true;
        DisposeDeformModifier();
        ActiveBaseVisual = null;
        return false;
    }

    /// <summary>The modifier uses the list of weights itself, so it follows their changes.</summary>
    void InitDeformModifier()
    {
        if (ActiveBaseVisual?.DeformationCageData is { } cage)
            DeformationCageModifier = new(cage) { ShapeWeights = m_activeShapeWeights };
    }

    void DisposeDeformModifier() => DeformationCageModifier = null;

    void ClearActiveWearableVisuals()
    {
        foreach (var instance in m_activeWearableList) DestroyWearableInstance(instance);
        m_activeWearableList.Clear();
    }

    /// <summary>Keeps wearables that are already worn with the same material, removes the others, and adds new ones.</summary>
    void ReconcileWearables(bool hasNewShape)
    {
        using var scope = new ListPoolScope<(WearableVisualPrefab Visual, Material? Material)>();
        var wanted = scope.List;
        wanted.AddRange(m_targetWearables);
        for (int i = m_activeWearableList.Count - 1; i >= 0; i--)
        {
            var instance = m_activeWearableList[i];
            int same = wanted.FindIndex(one => one.Visual == instance.VisualPrefab);
            if (same >= 0 && wanted[same].Material == instance.OverrideMaterial)
            {
                wanted.FastEraseAt(same);
                continue;
            }
            DestroyWearableInstance(instance);
            m_activeWearableList.FastEraseAt(i);
        }
        if (hasNewShape) foreach (var instance in m_activeWearableList) UpdateWearableInstanceDeformShape(instance);
        foreach (var (visual, material) in wanted)
        {
            var instance = new WearableInstance { VisualPrefab = visual, OverrideMaterial = material };
            if (InitNewWearableInstance(instance)) m_activeWearableList.Add(instance);
            else Journal.Write(Severity.Error, $"Unable to add wearable: {visual}, The visual data is invalid!", this);
        }
    }

    /// <summary>
    /// Computes how the character will look with the pending wearables on the same body: the wearables, the hidden regions of the body, and
    /// the body's shape.
    /// </summary>
    protected (List<WearableInstance> Wearables, CullingRegions BaseCullingMask, DeformationCageModifier? Shape) Preview()
    {
        var wearables = new List<WearableInstance>(m_targetWearables.Count);
        foreach (var (visual, material) in m_targetWearables)
            if (HasMesh(visual.ReferenceRenderer)) wearables.Add(new() { VisualPrefab = visual, OverrideMaterial = material });
        var shape = ActiveBaseVisual!.DeformationCageData is { } cage
            ? new DeformationCageModifier(cage) { ShapeWeights = [.. m_shapeWeights] } : null;
        return (wearables, Layer(wearables), shape);
    }

    /// <summary>Sorts the wearables from the outside in, and returns the regions of the body that they hide.</summary>
    CullingRegions Layer(List<WearableInstance> wearables)
    {
        SortWearables(wearables);
        return FindCullingMasks(wearables);
    }

    void SortWearables(List<WearableInstance> wearables)
    {
        wearables.InsertionSort((a, b) => IndexOf(a).CompareTo(IndexOf(b)));
        if (PriorityMap == null) return;
        foreach (var instance in wearables) instance.CullCompletely = false;
        TopologicalSort.StableSort(wearables, (i, j) => IsDependingOn(wearables[i], wearables[j]));
    }

    int IndexOf(WearableInstance instance) => m_targetWearables.FindIndex(one => one.Visual == instance.VisualPrefab);

    bool IsDependingOn(WearableInstance dependant, WearableInstance dependee)
    {
        if (dependant.VisualPrefab.PriorityType is not { } first || dependee.VisualPrefab.PriorityType is not { } second) return false;
        var rule = PriorityMap!.GetPriorityRule(first, second);
        if (rule == WearablePriorityMap.Rule.FirstCullSecondCompletely) dependee.CullCompletely = true;
        return rule != WearablePriorityMap.Rule.Undefined;
    }

    /// <summary>
    /// Each wearable loses the regions that the ones before it cover, and the body those that any of them covers. A completely hidden
    /// wearable covers nothing.
    /// </summary>
    static CullingRegions FindCullingMasks(List<WearableInstance> wearables)
    {
        var covered = CullingRegions.None;
        foreach (var instance in wearables)
        {
            instance.CullingMask = covered;
            if (!instance.CullCompletely) covered |= instance.VisualPrefab.CullingRegions;
        }
        return covered;
    }

    protected virtual bool InitNewBaseInstance(BaseVisualPrefab visualPrefab)
    {
        if (!HasMesh(visualPrefab.ReferenceRenderer, visualPrefab)) return false;
        var body = visualPrefab.Prefab.Spawn(Transform);
        m_baseRootTransform = body.Transform;
        m_baseRenderers = ForEachLevel(body.Get<BaseVisualPrefab>()!.ReferenceRenderer!, visualPrefab.Levels.Length);
        if (visualPrefab.Levels is not [(0, _)]) body.Add(new DetailLevels());
        ShowLevels();
        return true;
    }

    /// <summary>Creates one renderer for each level of detail; they share bones and settings with the first one.</summary>
    protected static SkinnedRenderer[] ForEachLevel(SkinnedRenderer first, int levels)
    {
        var all = new SkinnedRenderer[levels];
        all[0] = first;
        for (int level = 1; level < levels; level++)
        {
            all[level] = new() { Bones = first.Bones, CastsShadow = first.CastsShadow };
            foreach (var material in first.Materials) all[level].Materials.Add(material);
            first.Owner.Add(all[level]);
        }
        return all;
    }

    /// <summary>Assigns the renderers to the levels of detail.</summary>
    protected void ShowLevels()
    {
        if (!m_baseRootTransform || m_baseRootTransform.Owner.Get<DetailLevels>() is not { } levels) return;
        levels.Levels = [.. ActiveBaseVisual!.Levels.Select((level, i) => (level.ScreenHeight, RenderersOf(i)))];
    }

    protected virtual Renderer[] RenderersOf(int level) => [m_baseRenderers[level]];

    protected virtual void DestroyBaseInstance()
    {
        if (m_baseRootTransform) m_baseRootTransform.Owner.Destroy();
        (m_baseRootTransform, m_baseRenderers) = (null, []);
        m_bonesReferenceCount.Clear();
    }

    /// <summary>Logs an error when a template has no renderer or no mesh.</summary>
    protected bool HasMesh(SkinnedRenderer? renderer, Component template)
    {
        if (HasMesh(renderer)) return true;
        Journal.Write(Severity.Error, $"{template} missing {(renderer == null ? "ReferenceRenderer" : "mesh")}!", template);
        return false;
    }

    bool HasMesh(SkinnedRenderer? renderer) =>
        renderer != null && DetailMeshes.Of(renderer, ActiveBaseVisual!.Levels[0].Detail) != null;

    /// <summary>The materials of the template, or one replacement for all of its parts.</summary>
    protected List<Material?> MaterialsOf(SkinnedRenderer renderer, Material? instead)
    {
        if (instead == null) return [.. renderer.Materials];
        return [.. Enumerable.Repeat(instead, Math.Max(1, DetailMeshes.Of(renderer, ActiveBaseVisual!.Levels[0].Detail)!.SubMeshes.Count))];
    }

    protected abstract void UpdateBaseInstanceDeformShape();
    protected abstract bool InitNewWearableInstance(WearableInstance newInstance);
    protected abstract void UpdateWearableInstanceDeformShape(WearableInstance instance);
    protected abstract void DestroyWearableInstance(WearableInstance instance);
    protected abstract void FinaliseVisualChanges(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask);
}

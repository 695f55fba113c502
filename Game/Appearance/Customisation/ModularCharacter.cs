using Quorvik.Graphics.MeshUtils;

/// <summary>Draws each wearable with its own renderer; the shaders leave out hidden regions.</summary>
sealed class ModularCharacter : AModularCharacter<ModularCharacter.WearableVisualInstanceData>
{
    public sealed class WearableVisualInstanceData : BaseVisualInstanceData
    {
        /// <summary>One renderer for each level of detail, from near to far.</summary>
        public SkinnedRenderer[] Renderers { get; set; } = [];
    }

    static readonly NameId s_cullingMask0 = "_CullingMask0", s_cullingMask1 = "_CullingMask1";

    readonly Dictionary<SkinnedRenderer, MaterialPropertyOverrideMapping> m_materialPropertyOverrideMapping = [];
    readonly Dictionary<SkinnedRenderer, WornMesh> m_worn = [];

    /// <summary>
    /// Property values of a renderer: the hidden regions for all materials, and the values that a handler sets for some of them.
    /// </summary>
    readonly record struct MaterialPropertyOverrideMapping(PropertySet Covered, IMaterialPropertyOverrideHandler? OverrideHandler,
        (int Slot, PropertySet Values)[] OverridingSlots);

    protected override bool InitNewBaseInstance(BaseVisualPrefab visualPrefab)
    {
        if (!base.InitNewBaseInstance(visualPrefab)) return false;
        RegisterMaterialPropertyOverrideHandler(visualPrefab.ReferenceRenderer!, BaseRenderers);
        return true;
    }

    protected override void UpdateBaseInstanceDeformShape() => Bake(ActiveBaseVisual!.ReferenceRenderer!, BaseRenderers);

    protected override void DestroyBaseInstance()
    {
        foreach (var renderer in BaseRenderers) RemoveRenderer(renderer);
        base.DestroyBaseInstance();
    }

    protected override bool InitNewWearableInstance(WearableInstance newInstance)
    {
        var template = newInstance.VisualPrefab;
        if (!HasMesh(template.ReferenceRenderer, template)) return false;
        RegisterExtendedBones(template.ReferenceRenderer!, template.Transform, newInstance.Visual);
        var source = template.ReferenceRenderer!;
        var first = new SkinnedRenderer { CastsShadow = source.CastsShadow, Bones = newInstance.Visual.SkinnedBones };
        first.Materials.AddRange(MaterialsOf(source, newInstance.OverrideMaterial));
        var place = source.Transform;
        Owner.Add(new SceneObject(template.Owner.Name, place.LocalPosition, place.LocalRotation) { first });
        newInstance.Visual.Renderers = ForEachLevel(first, ActiveBaseVisual!.Levels.Length);
        RegisterMaterialPropertyOverrideHandler(source, newInstance.Visual.Renderers);
        UpdateWearableInstanceDeformShape(newInstance);
        RegisterClothSimulations(template.Transform, newInstance.Visual);
        return true;
    }

    protected override void UpdateWearableInstanceDeformShape(WearableInstance instance) =>
        Bake(instance.VisualPrefab.ReferenceRenderer!, instance.Visual.Renderers);

    protected override void DestroyWearableInstance(WearableInstance instance)
    {
        UnregisterExtendedBones(instance.Visual);
        UnregisterClothSimulations(instance.Visual);
        foreach (var renderer in instance.Visual.Renderers) RemoveRenderer(renderer);
        instance.Visual.Renderers[0].Owner.Destroy();
    }

    void RemoveRenderer(SkinnedRenderer renderer)
    {
        m_materialPropertyOverrideMapping.Remove(renderer);
        if (m_worn.Remove(renderer, out var worn)) worn.GiveBack();
    }

    protected override void OnDestroy()
    {
        foreach (var worn in m_worn.Values) worn.GiveBack();
        m_worn.Clear();
        base.OnDestroy();
    }

    /// <summary>Also deforms wearables that are new in this shape, in the background.</summary>
    public override async Task Fit()
    {
        await base.Fit();
        if (!this || ActiveBaseVisual is not { } body) return;
        var (wearables, _, shape) = Preview();
        var baking = new List<Task>();
        foreach (var source in wearables.Select(static one => one.VisualPrefab.ReferenceRenderer).Prepend(body.ReferenceRenderer))
            foreach (var (_, detail) in body.Levels)
                baking.Add(WornMesh.Prepare(LookOf(source!, detail, shape), () => Baking(source!, detail, shape)));
        await Task.WhenAll(baking);
    }

    void Bake(SkinnedRenderer source, ReadOnlySpan<SkinnedRenderer> into)
    {
        for (int level = 0; level < into.Length; level++)
        {
            int detail = ActiveBaseVisual!.Levels[level].Detail;
            var worn = WornMesh.Wear(LookOf(source, detail, DeformationCageModifier),
                () => Baking(source, detail, DeformationCageModifier));
            into[level].Mesh = worn.Mesh;
            if (m_worn.Remove(into[level], out var before)) before.GiveBack();
            m_worn[into[level]] = worn;
        }
    }

    static WornMesh.Look LookOf(SkinnedRenderer source, int detail, DeformationCageModifier? shape) =>
        new([detail, source, .. (shape?.ShapeWeights ?? []).Cast<object>()]);

    static Action<WornMesh> Baking(SkinnedRenderer source, int detail, DeformationCageModifier? shape)
    {
        var mesh = DetailMeshes.Of(source, detail)!;
        var copy = new FastMeshCopy();
        copy.SetModifiers(shape == null ? null : [shape]);
        return worn => copy.BakeMesh(mesh, worn.Mesh, VertexAttributeMapping.NO_COLOUR_ATTRIBUTES);
    }

    protected override void FinaliseVisualChanges(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask)
    {
        // A character that is built while switched off needs only its bones; everything else is added when it is switched on.
        if (!IsOn && wearableInstances.Count == 0) return;
        if (!m_worn.ContainsKey(BaseRenderers[0])) UpdateBaseInstanceDeformShape();
        m_shown.Clear();
        foreach (var instance in wearableInstances)
        {
            foreach (var renderer in instance.Visual.Renderers)
            {
                renderer.Enabled = !instance.CullCompletely;
                ApplyMaterialPropertyOverrides(renderer, instance.CullingMask);
            }
            m_shown.Add(instance.Visual.Renderers);
        }
        foreach (var renderer in BaseRenderers) ApplyMaterialPropertyOverrides(renderer, baseCullingMask);
        ShowLevels();
    }

    readonly List<SkinnedRenderer[]> m_shown = [];

    protected override Renderer[] RenderersOf(int level) => [BaseRenderers[level], .. m_shown.Select(renderers => renderers[level])];

    void RegisterMaterialPropertyOverrideHandler(SkinnedRenderer template, ReadOnlySpan<SkinnedRenderer> renderers)
    {
        var handler = template.Owner.Get<IMaterialPropertyOverrideHandler>();
        foreach (var renderer in renderers)
        {
            var slots = Enumerable.Range(0, renderer.Materials.Count).Where(slot => handler?.WillOverrideMaterialSlot(slot) == true);
            m_materialPropertyOverrideMapping[renderer] = new(new(), handler, [.. slots.Select(slot => (slot, new PropertySet()))]);
        }
    }

    /// <summary>Sets the hidden regions for all material slots, including those without a handler.</summary>
    void ApplyMaterialPropertyOverrides(SkinnedRenderer renderer, CullingRegions cullingRegions)
    {
        if (ApplyParentLayerToVisuals) renderer.Owner.Layer = Owner.Layer;
        var (covered, handler, slots) = m_materialPropertyOverrideMapping[renderer];
        SetCullingRegionMask(covered, cullingRegions);
        renderer.Override(covered);
        if (handler == null) return;
        var data = GetMaterialPropertyOverrideData(handler.DataType);
        foreach (var (slot, values) in slots)
        {
            values.Clear();
            handler.ApplyMaterialPropertyOverride(slot, values, data);
            renderer.Override(values, slot);
        }
    }

    static void SetCullingRegionMask(PropertySet propertyBlock, CullingRegions cullingRegions)
    {
        var (lower, upper) = CullingRegionsUtils.ToUInt2(cullingRegions);
        propertyBlock[s_cullingMask0] = (int)lower;
        propertyBlock[s_cullingMask1] = (int)upper;
    }
}

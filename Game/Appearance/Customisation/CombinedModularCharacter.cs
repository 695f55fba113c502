using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <summary>Draws the body and all wearables as one mesh without the hidden parts, with one draw call for each material.</summary>
sealed class CombinedModularCharacter : AModularCharacter<BaseVisualInstanceData>
{
    readonly List<Material> m_ownMaterials = [];
    /// <summary>One mesh for each level of detail.</summary>
    WornMesh?[] m_worn = [];

    protected override bool InitNewBaseInstance(BaseVisualPrefab visualPrefab)
    {
        if (!base.InitNewBaseInstance(visualPrefab)) return false;
        m_worn = new WornMesh?[BaseRenderers.Length];
        return true;
    }

    protected override void DestroyBaseInstance()
    {
        GiveBack();
        base.DestroyBaseInstance();
    }

    protected override void OnDestroy()
    {
        GiveBack();
        base.OnDestroy();
    }

    void GiveBack()
    {
        foreach (var worn in m_worn) worn?.GiveBack();
        m_worn = [];
    }

    /// <summary>Deforming is part of joining the meshes, which happens with every change.</summary>
    protected override void UpdateBaseInstanceDeformShape() { }
    protected override void UpdateWearableInstanceDeformShape(WearableInstance instance) { }

    protected override bool InitNewWearableInstance(WearableInstance newInstance)
    {
        var template = newInstance.VisualPrefab;
        if (!HasMesh(template.ReferenceRenderer, template)) return false;
        RegisterExtendedBones(template.ReferenceRenderer!, template.Transform, newInstance.Visual);
        RegisterClothSimulations(template.Transform, newInstance.Visual);
        return true;
    }

    protected override void DestroyWearableInstance(WearableInstance instance)
    {
        UnregisterExtendedBones(instance.Visual);
        UnregisterClothSimulations(instance.Visual);
    }

    /// <summary>A template as it is worn now.</summary>
    /// <param name="Mood">Data for the template's IMeshOverrideHandler.</param>
    readonly record struct Worn(Transform Root, SkinnedRenderer Renderer, CullingRegions Hidden, List<Material?> Materials,
        IMeshOverrideHandler? Handler, object? Mood);

    /// <summary>The data of a wearable that are needed to join it into the mesh of one level, on any thread.</summary>
    readonly record struct Piece(Worn Worn, Transform?[] Bones, Mesh Mesh, MeshData Source, Action<MeshData>? Override);

    /// <summary>Also joins new combinations in the background.</summary>
    public override async Task Fit()
    {
        await base.Fit();
        if (!this || ActiveBaseVisual == null) return;
        var (wearables, baseCullingMask, shape) = Preview();
        var ownMaterials = new List<Material>();
        try
        {
            var all = WearAll(wearables, baseCullingMask, ownMaterials);
            await Task.WhenAll(ActiveBaseVisual.Levels.Select(level =>
                WornMesh.Prepare(LookOf(all, level.Detail, shape), () => Joining(all, level.Detail, shape))));
        }
        finally
        {
            foreach (var material in ownMaterials) MaterialPool.Release(material);
        }
    }

    protected override void FinaliseVisualChanges(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask)
    {
        // A character that is built while switched off needs only its bones; the mesh is made when it is switched on.
        if (!IsOn && wearableInstances.Count == 0) return;
        using var previous = new ListPoolScope<Material>();
        previous.List.AddRange(m_ownMaterials);
        m_ownMaterials.Clear();
        try
        {
            var all = WearAll(wearableInstances, baseCullingMask, m_ownMaterials);
            for (int level = 0; level < BaseRenderers.Length; level++) Show(all, level);
        }
        catch
        {
            // The exception may have left some levels with the old materials.
            m_ownMaterials.AddRange(previous.List);
            throw;
        }
        foreach (var material in previous.List) MaterialPool.Release(material);
        if (ApplyParentLayerToVisuals) BaseRenderers[0].Owner.Layer = Owner.Layer;
    }

    List<Worn> WearAll(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask, List<Material> ownMaterials)
    {
        var body = ActiveBaseVisual!;
        var all = new List<Worn> { Wear(body.Transform, body.ReferenceRenderer!, baseCullingMask, null, ownMaterials) };
        foreach (var instance in wearableInstances)
            if (!instance.CullCompletely)
                all.Add(Wear(instance.VisualPrefab.Transform, instance.VisualPrefab.ReferenceRenderer!, instance.CullingMask,
                    instance.OverrideMaterial, ownMaterials));
        return all;
    }

    Worn Wear(Transform root, SkinnedRenderer renderer, CullingRegions hidden, Material? material, List<Material> ownMaterials)
    {
        var materials = MaterialsOf(renderer, material);
        ApplyMaterialPropertyOverrides(renderer, materials, ownMaterials);
        var handler = renderer.Owner.Get<IMeshOverrideHandler>();
        return new(root, renderer, hidden, materials, handler, handler == null ? null : GetMaterialPropertyOverrideData(handler.DataType));
    }

    /// <summary>Uses the mesh of another character that looks the same, or creates a new one.</summary>
    void Show(List<Worn> all, int level)
    {
        int detail = ActiveBaseVisual!.Levels[level].Detail;
        var worn = WornMesh.Wear(LookOf(all, detail, DeformationCageModifier), () => Joining(all, detail, DeformationCageModifier));
        var renderer = BaseRenderers[level];
        renderer.Mesh = worn.Mesh;
        renderer.Bones = Array.ConvertAll(worn.Bones, path => path == null ? m_baseRootTransform : m_baseRootTransform!.Find(path));
        var materials = MaterialsOf(all);
        renderer.Materials.Clear();
        foreach (int number in worn.Materials) renderer.Materials.Add(number < 0 ? null : materials[number]);
        m_worn[level]?.GiveBack();
        m_worn[level] = worn;
    }

    static Material?[] MaterialsOf(List<Worn> all) => [.. all.SelectMany(static one => one.Materials)];

    /// <summary>The materials themselves don't matter, only which parts share one: these become one part of the mesh.</summary>
    static WornMesh.Look LookOf(List<Worn> all, int detail, DeformationCageModifier? shape)
    {
        var parts = new List<object?> { detail };
        foreach (var one in all)
        {
            parts.Add(one.Renderer);
            parts.Add(one.Hidden);
            parts.Add(one.Mood);
        }
        var materials = MaterialsOf(all);
        foreach (var material in materials) parts.Add(material == null ? -1 : Array.IndexOf(materials, material));
        foreach (var weight in shape?.ShapeWeights ?? []) parts.Add(weight);
        return new([.. parts]);
    }

    /// <summary>Materials that a handler changes are copied for this character.</summary>
    void ApplyMaterialPropertyOverrides(SkinnedRenderer renderer, List<Material?> materials, List<Material> ownMaterials)
    {
        if (renderer.Owner.Get<IMaterialPropertyOverrideHandler>() is not { } handler) return;
        for (int i = 0; i < materials.Count; i++)
        {
            if (materials[i] is not { } shared || !handler.WillOverrideMaterialSlot(i)) continue;
            var copy = MaterialPool.Get(shared.Shader);
            copy.Reset();
            copy.CopyFrom(shared);
            handler.ApplyMaterialPropertyOverride(i, copy, GetMaterialPropertyOverrideData(handler.DataType));
            materials[i] = copy;
            ownMaterials.Add(copy);
        }
    }

    static Action<WornMesh> Joining(List<Worn> all, int detail, DeformationCageModifier? shape)
    {
        Piece[] pieces = [.. all.Select(one =>
        {
            var mesh = DetailMeshes.Of(one.Renderer, detail)!;
            return new Piece(one, one.Renderer.Bones, mesh, MeshData.Of(mesh), one.Handler?.GetMeshOverride(detail, one.Mood));
        })];
        return worn => Combine(pieces, shape, worn);
    }

    static void Combine(Piece[] pieces, DeformationCageModifier? shape, WornMesh worn)
    {
        var copies = Array.ConvertAll(pieces, static piece => piece.Source.Copy());
        try
        {
            ScheduleApplyVertexModifiers(pieces, copies, shape);
            var combined = FastSkinnedMeshCombiner.Combine([.. pieces.Zip(copies, static (piece, copy) =>
                new FastSkinnedMeshCombiner.CombineSkinnedMeshDataInstance(piece.Worn.Root, piece.Bones, piece.Mesh, copy,
                    piece.Worn.Materials))], worn.Mesh);
            worn.Bones = Array.ConvertAll(combined.Bones, static bone =>
                bone is { } found && found.Bone != found.Rig ? found.Bone.GetFullPathToRoot(found.Rig) : null);
            Material?[] materials = [.. pieces.SelectMany(static piece => piece.Worn.Materials)];
            worn.Materials = Array.ConvertAll(combined.Materials, material => Array.IndexOf(materials, material));
        }
        finally
        {
            foreach (var copy in copies) copy.Dispose();
        }
    }

    /// <summary>Processes all pieces in parallel and waits for them.</summary>
    static void ScheduleApplyVertexModifiers(Piece[] pieces, MeshData[] copies, DeformationCageModifier? shape)
    {
        var modifiers = new VertexModifiers(pieces, copies, shape);
        Jobs.For(ref modifiers, pieces.Length, 1);
    }

    /// <summary>Applies mood and body shape to each piece, then removes its hidden parts.</summary>
    readonly struct VertexModifiers(Piece[] pieces, MeshData[] copies, DeformationCageModifier? shape) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                pieces[i].Override?.Invoke(copies[i]);
                shape?.Modify(pieces[i].Source, copies[i], new(pieces[i].Source));
                CullingRegionModifier.Cull(copies[i], pieces[i].Worn.Hidden);
            }
        }
    }
}

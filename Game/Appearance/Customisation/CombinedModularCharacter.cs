using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <summary>Draws body and clothes as one mesh, without what is covered; each material is one draw.</summary>
sealed class CombinedModularCharacter : AModularCharacter<BaseVisualInstanceData>
{
    readonly List<Material> m_ownMaterials = [];
    /// <summary>One for each level of the body.</summary>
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

    /// <summary>All is bent anew with every change.</summary>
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

    /// <summary>One template as it is worn.</summary>
    /// <param name="Mood">What the template's handler puts into its shape.</param>
    readonly record struct Worn(Transform Root, SkinnedRenderer Renderer, CullingRegions Hidden, List<Material?> Materials,
        IMeshOverrideHandler? Handler, object? Mood);

    /// <summary>The same as it goes into the mesh of one level, on any thread.</summary>
    readonly record struct Piece(Worn Worn, Transform?[] Bones, Mesh Mesh, MeshData Source, Action<MeshData>? Override);

    /// <summary>What nobody wears like this yet is joined beside the frames, too.</summary>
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
        // Whoever is built before she is dressed needs only her bones; all else comes when she is switched on.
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
            // Some levels may still show them.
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

    /// <summary>Takes the mesh of whoever looks the same, or makes one.</summary>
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

    /// <summary>Materials count only in so far as some are the same: these share a part of the mesh.</summary>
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

    /// <summary>Materials that the wearer changes are copies of her own.</summary>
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

    /// <summary>All side by side, until the last is done.</summary>
    static void ScheduleApplyVertexModifiers(Piece[] pieces, MeshData[] copies, DeformationCageModifier? shape)
    {
        var modifiers = new VertexModifiers(pieces, copies, shape);
        Jobs.For(ref modifiers, pieces.Length, 1);
    }

    /// <summary>Gives each piece the wearer's mood and shape, then cuts away what is covered.</summary>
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

using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <summary>Draws body and clothes as one mesh, without what is covered; each material is one draw.</summary>
sealed class CombinedModularCharacter : AModularCharacter<BaseVisualInstanceData>
{
    readonly List<Material> m_ownMaterials = [];

    protected override bool InitNewBaseInstance(BaseVisualPrefab visualPrefab)
    {
        if (!base.InitNewBaseInstance(visualPrefab)) return false;
        foreach (var renderer in BaseRenderers) renderer.Mesh = new();
        return true;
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

    /// <summary>One template as it goes into the mesh of one level.</summary>
    readonly record struct Piece(Transform Root, SkinnedRenderer Renderer, CullingRegions Hidden, IReadOnlyList<Material?> Materials,
        Mesh Mesh, MeshData Copy);

    protected override void FinaliseVisualChanges(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask)
    {
        using var previous = new ListPoolScope<Material>();
        previous.List.AddRange(m_ownMaterials);
        m_ownMaterials.Clear();
        var pieces = new List<Piece>();
        try
        {
            Add(pieces, ActiveBaseVisual!.Transform, ActiveBaseVisual.ReferenceRenderer!, baseCullingMask, null);
            foreach (var instance in wearableInstances)
                if (!instance.CullCompletely)
                    Add(pieces, instance.VisualPrefab.Transform, instance.VisualPrefab.ReferenceRenderer!,
                        instance.CullingMask, instance.OverrideMaterial);
            ScheduleApplyVertexModifiers([.. pieces]);
            for (int level = 0; level < BaseRenderers.Length; level++) Combine(pieces, level);
        }
        catch
        {
            // Some levels may still show them.
            m_ownMaterials.AddRange(previous.List);
            throw;
        }
        finally
        {
            foreach (var piece in pieces) piece.Copy.Dispose();
        }
        foreach (var material in previous.List) MaterialPool.Release(material);
        if (ApplyParentLayerToVisuals) BaseRenderers[0].Owner.Layer = Owner.Layer;
    }

    /// <summary>Once for each level.</summary>
    void Add(List<Piece> pieces, Transform root, SkinnedRenderer renderer, CullingRegions hidden, Material? material)
    {
        var materials = MaterialsOf(renderer, material);
        ApplyMaterialPropertyOverrides(renderer, materials);
        foreach (var (_, detail) in ActiveBaseVisual!.Levels)
        {
            var mesh = DetailMeshes.Of(renderer, detail)!;
            var copy = MeshData.Of(mesh).Copy();
            pieces.Add(new(root, renderer, hidden, materials, mesh, copy));
            if (renderer.Owner.Get<IMeshOverrideHandler>() is { } handler)
                handler.ApplyMeshOverride(detail, copy, GetMaterialPropertyOverrideData(handler.DataType));
        }
    }

    /// <summary>Materials that the wearer changes are copies of her own.</summary>
    void ApplyMaterialPropertyOverrides(SkinnedRenderer renderer, List<Material?> materials)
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
            m_ownMaterials.Add(copy);
        }
    }

    /// <summary>All pieces side by side, until the last is done.</summary>
    void ScheduleApplyVertexModifiers(Piece[] pieces)
    {
        var modifiers = new VertexModifiers(DeformationCageModifier, pieces);
        Jobs.For(ref modifiers, pieces.Length, 1);
    }

    void Combine(List<Piece> pieces, int level)
    {
        using var sources = new ListPoolScope<FastSkinnedMeshCombiner.CombineSkinnedMeshDataInstance>();
        for (int i = level; i < pieces.Count; i += BaseRenderers.Length)
            sources.List.Add(new(pieces[i].Root, pieces[i].Renderer.Bones, pieces[i].Mesh, pieces[i].Copy, pieces[i].Materials));
        var dest = new FastSkinnedMeshCombiner.CombineSkinnedMeshInstance(m_baseRootTransform, BaseRenderers[level]);
        FastSkinnedMeshCombiner.Combine(sources.List, ref dest);
    }

    /// <summary>Bends each piece to the wearer's shape, then cuts away what is covered.</summary>
    readonly struct VertexModifiers(DeformationCageModifier? shape, Piece[] pieces) : IWork
    {
        public void Run(int from, int to)
        {
            foreach (var piece in pieces.AsSpan(from, to - from))
            {
                var source = MeshData.Of(piece.Mesh);
                shape?.Modify(source, piece.Copy, new(source));
                CullingRegionModifier.Cull(piece.Copy, piece.Hidden);
            }
        }
    }
}

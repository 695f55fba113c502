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

    /// <summary>The same as it goes into the mesh of one level.</summary>
    readonly record struct Piece(Worn Worn, Mesh Mesh, MeshData Copy);

    protected override void FinaliseVisualChanges(IReadOnlyList<WearableInstance> wearableInstances, CullingRegions baseCullingMask)
    {
        // Whoever is built before she is dressed needs only her bones; all else comes when she is switched on.
        if (!IsOn && wearableInstances.Count == 0) return;
        using var previous = new ListPoolScope<Material>();
        previous.List.AddRange(m_ownMaterials);
        m_ownMaterials.Clear();
        try
        {
            var all = new List<Worn> { Wear(ActiveBaseVisual!.Transform, ActiveBaseVisual.ReferenceRenderer!, baseCullingMask, null) };
            foreach (var instance in wearableInstances)
                if (!instance.CullCompletely)
                    all.Add(Wear(instance.VisualPrefab.Transform, instance.VisualPrefab.ReferenceRenderer!, instance.CullingMask,
                        instance.OverrideMaterial));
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

    Worn Wear(Transform root, SkinnedRenderer renderer, CullingRegions hidden, Material? material)
    {
        var materials = MaterialsOf(renderer, material);
        ApplyMaterialPropertyOverrides(renderer, materials);
        var handler = renderer.Owner.Get<IMeshOverrideHandler>();
        return new(root, renderer, hidden, materials, handler, handler == null ? null : GetMaterialPropertyOverrideData(handler.DataType));
    }

    /// <summary>Takes the mesh of whoever looks the same, or makes one.</summary>
    void Show(List<Worn> all, int level)
    {
        var renderer = BaseRenderers[level];
        Material?[] materials = [.. all.SelectMany(static one => one.Materials)];
        var look = LookOf(all, materials, ActiveBaseVisual!.Levels[level].Detail);
        if (WornMesh.TryWear(look, out var worn))
        {
            renderer.Mesh = worn.Mesh;
            renderer.Bones = Array.ConvertAll(worn.Bones, path => path == null ? m_baseRootTransform : m_baseRootTransform!.Find(path));
            renderer.Materials.Clear();
            foreach (int number in worn.Materials) renderer.Materials.Add(number < 0 ? null : materials[number]);
        }
        else
        {
            worn = WornMesh.New(look);
            renderer.Mesh = worn.Mesh;
            Combine(all, level);
            worn.Bones = Array.ConvertAll(renderer.Bones, bone => bone == null || bone == m_baseRootTransform ? null
                : bone.GetFullPathToRoot(m_baseRootTransform!));
            worn.Materials = [.. renderer.Materials.Select(material => Array.IndexOf(materials, material))];
            worn.Share();
        }
        m_worn[level]?.GiveBack();
        m_worn[level] = worn;
    }

    /// <summary>Materials count only in so far as some are the same: these share a part of the mesh.</summary>
    WornMesh.Look LookOf(List<Worn> all, Material?[] materials, int detail)
    {
        var parts = new List<object?> { detail };
        foreach (var one in all)
        {
            parts.Add(one.Renderer);
            parts.Add(one.Hidden);
            parts.Add(one.Mood);
        }
        foreach (var material in materials) parts.Add(material == null ? -1 : Array.IndexOf(materials, material));
        foreach (var shape in DeformationCageModifier?.ShapeWeights ?? []) parts.Add(shape);
        return new([.. parts]);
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

    void Combine(List<Worn> all, int level)
    {
        int detail = ActiveBaseVisual!.Levels[level].Detail;
        var pieces = new List<Piece>();
        try
        {
            foreach (var one in all)
            {
                var mesh = DetailMeshes.Of(one.Renderer, detail)!;
                var copy = MeshData.Of(mesh).Copy();
                pieces.Add(new(one, mesh, copy));
                one.Handler?.ApplyMeshOverride(detail, copy, one.Mood);
            }
            ScheduleApplyVertexModifiers([.. pieces]);
            var dest = new FastSkinnedMeshCombiner.CombineSkinnedMeshInstance(m_baseRootTransform, BaseRenderers[level]);
            FastSkinnedMeshCombiner.Combine([.. pieces.Select(static piece => new FastSkinnedMeshCombiner.CombineSkinnedMeshDataInstance(
                piece.Worn.Root, piece.Worn.Renderer.Bones, piece.Mesh, piece.Copy, piece.Worn.Materials))], ref dest);
        }
        finally
        {
            foreach (var piece in pieces) piece.Copy.Dispose();
        }
    }

    /// <summary>All side by side, until the last is done.</summary>
    void ScheduleApplyVertexModifiers(Piece[] pieces)
    {
        var modifiers = new VertexModifiers(DeformationCageModifier, pieces);
        Jobs.For(ref modifiers, pieces.Length, 1);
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
                CullingRegionModifier.Cull(piece.Copy, piece.Worn.Hidden);
            }
        }
    }
}

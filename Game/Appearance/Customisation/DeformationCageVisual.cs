using Quorvik.Core;
using Quorvik.Graphics.MeshUtils;

/// <summary>Stands on a body while its cage is being made, and bends meshes with it.</summary>
sealed class DeformationCageBaseVisual : Component
{
    readonly FastMeshCopy m_fastMeshCopy = new();
    DeformationCageModifier? m_modifier;

    public required DeformationCageData CageData
    {
        get;
        set
        {
            field = value;
            m_modifier = null;
        }
    }

    public required Transform RootBone { get; init; }

    public void BakeDeformation(Mesh srcMesh, Mesh destMesh, IReadOnlyList<DeformationCageModifier.ShapeWeight> shapeWeights)
    {
        m_modifier ??= new(CageData);
        m_modifier.ShapeWeights = shapeWeights;
        m_fastMeshCopy.SetModifiers([m_modifier]);
        m_fastMeshCopy.BakeMesh(srcMesh, destMesh, VertexAttributeMapping.NO_COLOUR_ATTRIBUTES);
    }
}

/// <summary>Shows how one mesh follows the cage.</summary>
sealed class DeformationCageVisual : Component
{
    readonly SkinnedRenderer m_skinnedMeshRenderer = new() { Mesh = new() };

    public required SkinnedRenderer ReferenceSkinnedMesh { get; init; }
    public required Transform ReferenceRootBone { get; init; }
    public required DeformationCageBaseVisual BaseVisual { get; init; }

    public IReadOnlyList<DeformationCageModifier.ShapeWeight> ShapeWeights
    {
        get;
        set
        {
            field = value;
            if (IsOn) BakeDeformation();
        }
    } = [];

    protected override void OnStart()
    {
        Owner.Add(m_skinnedMeshRenderer);
        BakeDeformation();
    }

    void BakeDeformation()
    {
        m_skinnedMeshRenderer.Materials.Clear();
        m_skinnedMeshRenderer.Materials.AddRange(ReferenceSkinnedMesh.Materials);
        BaseVisual.BakeDeformation(DetailMeshes.Of(ReferenceSkinnedMesh, 0)!, m_skinnedMeshRenderer.Mesh!, ShapeWeights);
        SkinnedMeshRendererUtils.RemapBones(ReferenceSkinnedMesh, ReferenceRootBone, m_skinnedMeshRenderer, BaseVisual.RootBone);
    }
}

static class SkinnedMeshRendererUtils
{
    /// <summary>Gives a renderer the bones of the same names below another root; what is missing there stays empty.</summary>
    public static void RemapBones(SkinnedRenderer source, Transform sourceRootTransform, SkinnedRenderer dest,
        Transform destRootTransform) =>
        dest.Bones = [.. source.Bones.Select(bone => bone == null ? null
            : bone == sourceRootTransform ? destRootTransform : destRootTransform.Find(bone.GetFullPathToRoot(sourceRootTransform)))];
}

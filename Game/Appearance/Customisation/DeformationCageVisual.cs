/// <summary>Shows how a mesh follows the cage, for debugging.</summary>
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

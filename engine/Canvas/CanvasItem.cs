namespace Engine;

/// <summary>One thing that a canvas draws.</summary>
readonly record struct CanvasItem(RectTransform At, UiMesh Mesh, Graphic? Graphic, Material? Material, CanvasLook Look)
{
    /// <summary>The same shape later on, which nobody can touch.</summary>
    public CanvasItem Again(Material material) => this with { Graphic = null, Material = material };

    /// <summary>What a part of the shape is drawn with.</summary>
    public Material MaterialOf(int part) => Material ?? Graphic!.Materials[part];
}

namespace Engine;

/// <summary>One thing that a canvas draws.</summary>
readonly record struct CanvasItem(RectTransform At, UiMesh Mesh, Graphic? Graphic, Material? Material, CanvasLook Look)
{
    /// <summary>The same shape, drawn once more after the children; it can't be clicked.</summary>
    public CanvasItem AfterChildren(Material material) => this with { Graphic = null, Material = material };

    /// <summary>The material of one part of the shape.</summary>
    public Material MaterialOf(int part) => Material ?? Graphic!.Materials[part];
}

/// <summary>
/// Passes each vertex's position on the canvas to the shader, in the second set of texture coordinates. This game doesn't use it.
/// </summary>
sealed class UICanvasSpaceRectEffect : CanvasPart, IMeshHook
{
    void IMeshHook.Change(UiMesh mesh)
    {
        if (Owner.GetAbove<Canvas>() is not { } canvas) return;
        var toCanvas = Transform.ToWorld * canvas.Transform.ToLocal;
        foreach (ref var vertex in mesh.Vertices)
        {
            var place = Vector3.Transform(vertex.Position, toCanvas);
            vertex.Uv1 = new(place.X, place.Y, 0, 0);
        }
    }

    protected override void OnEnable() => Owner.Get<Graphic>()?.MarkVertices();
    protected override void OnDisable() => Owner.Get<Graphic>()?.MarkVertices();
}

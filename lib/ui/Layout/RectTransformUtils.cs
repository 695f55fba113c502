using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Converts positions between the world and canvases, and between canvases. This game doesn't use it.</summary>
public static class RectTransformUtils
{
    const float ShortestNormal = 1e-5f;

    static readonly Vector3[] s_tmpWorldCorners = new Vector3[4];

    /// <summary>The rectangle as fractions of the canvas, or of the camera's view if the canvas is in the world.</summary>
    public static Rect GetViewportRect(RectTransform transform, Canvas canvas)
    {
        transform.Corners(s_tmpWorldCorners);
        var (first, last) = (s_tmpWorldCorners[0], s_tmpWorldCorners[2]);
        if (canvas.Root is { Kind: CanvasKind.World, Camera: { } camera })
            return Rect.Between(Flat(camera.ToViewport(first)), Flat(camera.ToViewport(last)));
        var screen = canvas.Root.Transform.OnScreen;
        return Rect.Between((Flat(first) - screen.Min) / screen.Size, (Flat(last) - screen.Min) / screen.Size);
    }

    /// <summary>The rectangle in units of the canvas (or of the rectangle given by scaling), starting at the lower left corner.</summary>
    public static Rect GetCanvasSpaceRect(RectTransform transform, Canvas? canvas, RectTransform? scaling = null)
    {
        if (canvas == null)
        {
            Log.Error(LogID.UI, "Tutorial Target {0} is not a child of a canvas!", TransformUtils.GetFullPath(transform));
            return default;
        }
        var share = GetViewportRect(transform, canvas);
        var size = (scaling ?? canvas.Transform).Rect.Size;
        return Rect.Between(share.Min * size, share.Max * size);
    }

    /// <summary>
    /// Returns the position at which the destination appears at the same point of the window as the source. Without a camera, the source
    /// or the result is a position on the screen.
    /// </summary>
    public static Vector3 ConvertToUIPosition(Vector3 sourceWorldPosition, RectTransform destinationTransform, Camera? sourceCamera = null,
        Camera? destinationCamera = null)
    {
        var screen = Flat(sourceCamera?.ToScreen(sourceWorldPosition) ?? sourceWorldPosition);
        if (destinationCamera == null) return new(screen, destinationTransform.Position.Z);
        var ray = destinationCamera.Ray(screen);
        var normal = Vector3.Transform(-Vector3.UnitZ, destinationTransform.Rotation);
        normal = normal.Length() < ShortestNormal ? Vector3.Zero : Vector3.Normalize(normal);
        float slope = Vector3.Dot(ray.Direction, normal);
        if (AspectRatioLimiterUtils.IsNear(slope, 0)) return Vector3.Zero;
        float distance = Vector3.Dot(destinationTransform.Position - ray.From, normal) / slope;
        return distance > 0 ? ray.From + ray.Direction * distance : Vector3.Zero;
    }

    public static void SetLeft(RectTransform transform, float left) => transform.OffsetMin = transform.OffsetMin with { X = left };
    public static void SetRight(RectTransform transform, float right) => transform.OffsetMax = transform.OffsetMax with { X = -right };
    public static void SetTop(RectTransform transform, float top) => transform.OffsetMax = transform.OffsetMax with { Y = -top };
    public static void SetBottom(RectTransform transform, float bottom) => transform.OffsetMin = transform.OffsetMin with { Y = bottom };

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}

/// <summary>Something in the world that photo tasks can ask for.</summary>
interface IPhotoTargetProximityObject : ITransformProximityObject
{
    Bounds PhotoWorldBounds { get; }
    PhotoTargetType TargetType { get; }
    /// <summary>The names by which photo tasks ask for this target.</summary>
    List<string> TargetData { get; }
    /// <summary>The share of the picture that it has to fill to count.</summary>
    float RequiredScreenCoverage { get; }
    ProximityVisibilityTest IProximityObject.VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;

    /// <summary>
    /// Returns the screen rectangle that the target fills, in pixels from the lower left; empty if all of it is behind the camera.
    /// </summary>
    Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight, out bool hasBehindCameraCorner);

    /// <summary>
    /// Extends the area (in normalised device coordinates, -1 to 1) by those corners of a box that are in front of the camera.
    /// </summary>
    static void ProjectRendererToNDC(in Matrix4x4 viewProjection, in Matrix4x4 objectToWorld, Bounds localBounds, ref float ndcMinX,
        ref float ndcMinY, ref float ndcMaxX, ref float ndcMaxY, ref int behindCount, ref int validCount)
    {
        var toClip = objectToWorld * viewProjection;
        for (int corner = 0; corner < 8; corner++)
        {
            var (min, max) = (localBounds.Min, localBounds.Max);
            var at = new Vector3((corner & 1) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 4) == 0 ? min.Z : max.Z);
            var clip = Vector4.Transform(at, toClip);
            if (clip.W <= 0)
            {
                behindCount++;
                continue;
            }
            (float x, float y) = (clip.X / clip.W, clip.Y / clip.W);
            (ndcMinX, ndcMinY) = (MathF.Min(ndcMinX, x), MathF.Min(ndcMinY, y));
            (ndcMaxX, ndcMaxY) = (MathF.Max(ndcMaxX, x), MathF.Max(ndcMaxY, y));
            validCount++;
        }
    }
}

/// <summary>Provides the bounds of an object whose renderers' boxes are too inaccurate for photos.</summary>
abstract class ABoundsProvider : Component
{
    public abstract Bounds Bounds { get; }

    /// <summary>In pixels from the lower left; can extend beyond the picture. Empty if the whole object is behind the camera.</summary>
    public abstract Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight,
        out bool hasBehindCameraCorner);

    /// <summary>Collects the area that several boxes cover on the screen.</summary>
    protected ref struct ScreenBox()
    {
        float m_minX = float.MaxValue, m_minY = float.MaxValue, m_maxX = float.MinValue, m_maxY = float.MinValue;
        int m_behind, m_valid;

        public void Add(in Matrix4x4 viewProjection, in Matrix4x4 toWorld, Bounds local) =>
            IPhotoTargetProximityObject.ProjectRendererToNDC(viewProjection, toWorld, local, ref m_minX, ref m_minY, ref m_maxX, ref m_maxY,
                ref m_behind, ref m_valid);

        public readonly Rect ToPixels(float width, float height, out bool hasBehindCameraCorner)
        {
            hasBehindCameraCorner = m_behind > 0;
            if (m_valid == 0) return default;
            var half = new Vector2(width, height) / 2;
            return Rect.Between((new Vector2(m_minX, m_minY) + Vector2.One) * half, (new Vector2(m_maxX, m_maxY) + Vector2.One) * half);
        }
    }
}

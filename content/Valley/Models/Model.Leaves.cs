namespace Content.Valley;

/// <summary>Adds pictures of leaves: some always face the camera, others stand upright.</summary>
sealed partial class Model
{
    /// <summary>Adds a picture that always faces the camera. Its normal is that of the whole crown at this place.</summary>
    public void Card(Vector3 centre, float size, float turn, Vector3 normal, Skin skin, Vector3 tint, float sky, float sway)
    {
        int first = m_corners.Count;
        for (int corner = 0; corner < 4; corner++)
        {
            float u = corner is 1 or 2 ? 1 : 0, v = corner >= 2 ? 1 : 0;
            var (sin, cos) = MathF.SinCos(turn + MathF.Atan2(v - 0.5f, u - 0.5f));
            Point(new(centre, normal, tint, skin, new(u, v), sky, sway, new Vector2(cos, sin) * size * 0.707f));
        }
        Face(first, first + 1, first + 2);
        Face(first, first + 2, first + 3);
    }

    /// <summary>
    /// Adds a tube with leaves. It stores its radius, so that it can be made thinner together with the leaves when it is directly in front
    /// of the camera.
    /// </summary>
    public void Bough(ReadOnlySpan<Vector4> path, int sides, Skin skin, Vector3 tint) =>
        Thinning(path, sides, skin, tint, 0.8f, isStem: false);

    /// <summary>Adds a tube that is hidden, with its boughs, while it would hide the player.</summary>
    public void Stem(ReadOnlySpan<Vector4> path, int sides, Skin skin, Vector3 tint, Vector3? upper = null) =>
        Thinning(path, sides, skin, tint, 1, isStem: true, upper);

    void Thinning(ReadOnlySpan<Vector4> path, int sides, Skin skin, Vector3 tint, float sky, bool isStem, Vector3? upper = null)
    {
        int first = m_corners.Count;
        Tube(path, sides, skin, tint, sky, upper: upper);
        for (int i = first; i < m_corners.Count; i++)
            m_corners[i] = m_corners[i] with { Card = new(path[(i - first) / (sides + 1)].W, 0), IsStem = isStem };
    }

    /// <summary>Adds a fruit between leaves, which is hidden together with them.</summary>
    public void Fruit(Vector3 centre, float radius, int detail, Vector3 tint, Vector3 top)
    {
        int first = m_corners.Count;
        Lump(centre, new(radius), detail, 0, 1, Skin.Plain, tint, top);
        for (int i = first; i < m_corners.Count; i++) m_corners[i] = m_corners[i] with { Card = new(radius, 0) };
    }

    /// <summary>Adds an upright picture from the bottom to the tip, bent at the given middle and visible from both sides.</summary>
    public void Sheet(Vector3 foot, Vector3 middle, Vector3 tip, Vector3 half, Vector3 normal, Skin skin, Vector3 tint, float sky,
        float sway, bool bent = true)
    {
        int first = m_corners.Count;
        Pair(foot, 0, sky * 0.6f, 0);
        if (bent) Pair(middle, 0.5f, sky, sway * 0.5f);
        Pair(tip, 1, sky, sway);
        for (int i = first; i + 3 < m_corners.Count; i += 2)
        {
            Face(i, i + 1, i + 3);
            Face(i, i + 3, i + 2);
        }

        void Pair(Vector3 at, float v, float open, float move)
        {
            Point(new(at - half, normal, tint, skin, new(0, v), open, move));
            Point(new(at + half, normal, tint, skin, new(1, v), open, move));
        }
    }
}

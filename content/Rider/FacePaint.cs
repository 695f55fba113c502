using static Content.Sdf;

namespace Content;

/// <summary>
/// Paints the parts of a face that are only coloured: eyebrows, lips, lashes, blush, freckles, stubble and wrinkles. The textures contain
/// one half of the face and only opacities; the shader adds the colours of the person.
/// </summary>
sealed class FacePaint
{
    public const int Width = 256, Height = 512;
    public const float Half = 0.085f, Bottom = 1.428f;

    readonly RiderHead m_head;
    readonly Features m_face;
    float m_flush, m_shade, m_lips, m_brow, m_dark, m_freckles, m_stubble, m_light;

    FacePaint(RiderHead head, Features face) => (m_head, m_face) = (head, face);

    /// <summary>
    /// Draws the textures. Channels of the first: flush, shade, lips, eyebrows; of the second: lashes, freckles, stubble, light beside
    /// wrinkles.
    /// </summary>
    public static (Picture Blood, Picture Marks) Draw(RiderHead head, Features face)
    {
        Picture blood = new(Width, Height), marks = new(Width, Height);
        Parallel.For(0, Height, row =>
        {
            var brush = new FacePaint(head, face);
            for (int column = 0; column < Width; column++)
            {
                brush.Paint((column + 0.5f) / Width * Half, Bottom + (row + 0.5f) / Height * Half * 2);
                blood.Pixels[row * Width + column] = new(brush.m_flush, brush.m_shade, brush.m_lips, brush.m_brow);
                marks.Pixels[row * Width + column] = new(brush.m_dark, brush.m_freckles, brush.m_stubble, brush.m_light);
            }
        });
        return (blood, marks);
    }

    static void Lay(ref float layer, float cover) => layer += (1 - layer) * Math.Clamp(cover, 0, 1);

    static float Spot(float x, float y, float rx, float ry) => MathF.Exp(-(x * x / (rx * rx) + y * y / (ry * ry)));

    /// <summary>Returns the opacity of a soft stroke from a to b that is bent to the left and thin at both ends.</summary>
    static float Stroke(Vector2 p, Vector2 a, Vector2 b, float bend, float width)
    {
        var way = b - a;
        float t = Math.Clamp(Vector2.Dot(p - a, way) / way.LengthSquared(), 0, 1);
        var side = Vector2.Normalize(new(-way.Y, way.X));
        float off = Vector2.Distance(p, a + way * t + side * bend * 4 * t * (1 - t));
        return MathF.Exp(-off * off / (width * width)) * MathF.Min(1, 5 * t * (1 - t));
    }

    void Paint(float x, float y)
    {
        m_flush = m_shade = m_lips = m_brow = m_dark = m_freckles = m_stubble = m_light = 0;
        float old = m_face.Old, young = m_face.Young;

        // Redness of cheeks, tip of the nose and chin.
        Lay(ref m_flush, 0.46f * Spot(x - 0.041f, y - 1.5010f, 0.019f, 0.013f) + 0.36f * Spot(x, y - m_head.NoseY, 0.012f, 0.008f) + 0.16f
            * Spot(x, y - 1.447f, 0.014f, 0.010f));
        Age(new(x, y), old);
        Lay(ref m_shade, 0.80f * Spot(x - 0.0060f - m_face.Wings * 0.0006f, y - m_head.NoseY + 0.0070f, 0.0026f, 0.0013f));
        Mouth(x, y);
        Lids(new(x - m_head.Eye.X, y - m_head.Eye.Y), young, old);
        Brow(x, y, young, old);
        Freckles(x, y);
        Stubble(x, y);
    }

    /// <summary>Draws strong upper lashes and faint lower ones.</summary>
    void Lids(Vector2 e, float young, float old)
    {
        Lay(ref m_shade, 0.20f * Spot(e.X, e.Y - 0.002f, 0.024f, 0.016f) + old * 0.14f * Spot(e.X + 0.004f, e.Y + 0.016f, 0.016f, 0.007f));
        float v = Math.Clamp(e.X / m_head.EyeHalf, -1.2f, 1.2f);
        float lash = (0.0009f + 0.0013f * Ramp(-1, 0.6f, v)) * (1 - 0.30f * young - 0.25f * old)
            * (1 - 0.35f * Ramp(0.8f, 1.2f, m_face.Brows));
        Lay(ref m_shade, 0.62f * MathF.Exp(-MathF.Pow((e.Y - m_head.Top(v * 0.93f) - 0.0054f - 0.0008f * v) / 0.0010f, 2))
            * Ramp(1.08f, 0.7f, MathF.Abs(v)));
        Lay(ref m_dark, Ramp(lash + 0.0005f, lash - 0.0004f, MathF.Abs(e.Y - m_head.Top(v) - lash * 0.55f)) * Ramp(-1.05f, -0.70f, v)
            * Ramp(1.17f, 1.05f, v));
        Lay(ref m_shade, 0.70f * Ramp(0.0012f, 0.0003f, MathF.Abs(e.Y - m_head.Bottom(v))) * Ramp(-0.7f, 0.4f, v) * Ramp(1.06f, 0.98f, v));
    }

    void Mouth(float x, float y)
    {
        float line = m_head.Line(x), gap = m_head.Gap(x), u = x / m_head.Corner, full = 1 + m_face.Lips * 0.18f - m_face.Old * 0.22f,
            end = Ramp(1.03f, 0.90f, u);
        float upper = line + gap + 0.0066f * full * (1 - u * u) * (1 - 0.20f * MathF.Exp(-x * x / 0.000009f));
        float lower = line - gap - 0.0084f * full * MathF.Pow(MathF.Max(1 - u * u, 0), 0.7f);
        float strength = 0.66f - 0.22f * m_face.Old - 0.10f * m_face.Young;
        Lay(ref m_lips, strength * Ramp(-0.0014f, 0.0022f, MathF.Min(upper - y, y - lower)) * end);
        Lay(ref m_dark, Ramp(0.0006f, -0.0004f, MathF.Abs(y - line) - gap * 0.96f)
            * Ramp(m_head.Corner + 0.0006f, m_head.Corner - 0.0012f, x));
        Lay(ref m_shade, 0.5f * Spot(x - m_head.Corner - 0.0004f, y - line, 0.0022f, 0.0018f));
    }

    /// <summary>Draws the eyebrow from many small hairs that stand up near the nose and lie flat towards the temple.</summary>
    void Brow(float x, float y, float young, float old)
    {
        float thick = (1 + m_face.Brows * 0.38f) * (1 - 0.25f * young) * (1 - 0.12f * old),
            along = Math.Clamp((x - 0.0125f) / 0.0415f, 0, 1);
        float arch = m_head.BrowY - 0.0028f + 0.0062f * MathF.Sin(0.42f + along * 2.30f);
        float half = 0.0046f * thick * MathF.Pow(along + 0.02f, 0.26f) * MathF.Pow(1 - along, 0.55f),
            off = (y - arch) / MathF.Max(half, 0.0003f);
        float hairs = MathF.Sin((x - (y - arch) * float.Lerp(0.5f, 2.6f, along)) * 4700 + 1.4f * MathF.Sin(x * 900)) * 0.5f + 0.5f;
        float cover = Ramp(1.15f, 0.55f, MathF.Abs(off) + hairs * 0.30f) * Ramp(0, 0.045f, along) * Ramp(1, 0.93f, along);
        Lay(ref m_brow, cover * (0.72f + 0.18f * hairs));
    }

    void Age(Vector2 p, float old)
    {
        float smile = 0.08f + 0.62f * old;
        void Line(float ax, float ay, float bx, float by, float bend, float width, float strength)
        {
            Vector2 a = new(ax, ay), b = new(bx, by);
            Lay(ref m_shade, strength * Stroke(p, a, b, bend, width));
            Lay(ref m_light, strength * 0.5f * Stroke(p - new Vector2(width * 1.1f, width * 0.9f), a, b, bend, width));
        }
        float ex = m_head.Eye.X + m_head.EyeHalf, ey = m_head.Eye.Y, corner = m_head.Corner, mouth = m_head.MouthY;
        Line(0.0165f, m_head.NoseY + 0.002f, corner + 0.0075f, mouth + 0.002f, 0.0030f, 0.0016f, smile * 0.58f);
        if (old <= 0.02f) return;
        Line(corner + 0.003f, mouth - 0.004f, corner + 0.0035f, mouth - 0.017f, 0.0012f, 0.0013f, old * 0.50f);
        for (int i = 0; i < 3; i++) Line(ex + 0.0035f, ey + 0.002f - i * 0.0035f, ex + 0.0130f - i * 0.001f, ey + 0.0080f - i * 0.0075f,
            0.0008f, 0.0008f, old * 0.62f);
        Line(0.0190f, ey - 0.0135f, ex - 0.002f, ey - 0.0130f, -0.0040f, 0.0011f, old * 0.62f);
        Line(0.0230f, ey - 0.0190f, ex - 0.004f, ey - 0.0185f, -0.0040f, 0.0010f, MathF.Max(0, old - 0.5f) * 0.7f);
        for (int i = 0; i < 3; i++) Line(-0.01f, 1.5725f + i * 0.0082f, 0.036f - i * 0.003f, 1.5735f + i * 0.0079f, 0.0020f, 0.0010f,
            old * (0.50f - i * 0.08f));
        Line(0.0045f, m_head.BrowY - 0.006f, 0.0055f, m_head.BrowY + 0.006f, 0, 0.0010f, old * 0.45f);
        for (int i = 0; i < 3; i++) Line(0.006f + i * 0.0060f, mouth + 0.0120f - i * 0.0006f, 0.0035f + i * 0.0050f,
            mouth + 0.0175f - i * 0.0006f, 0, 0.0006f, MathF.Max(0, old - 0.60f) * 0.45f);
    }

    /// <summary>Returns the distance to the nearest of randomly scattered points, and a random number for that point.</summary>
    static (float Far, float Random) Scatter(float x, float y, float cell)
    {
        float cx = MathF.Round(x / cell), cy = MathF.Round(y / cell), random = MathF.Abs(MathF.Sin(cx * 12.9f + cy * 78.2f) * 4375.8f) % 1;
        return (new Vector2(x - (cx + random * 0.5f - 0.25f) * cell, y - (cy + random * 7 % 1 * 0.5f - 0.25f) * cell).Length(), random);
    }

    void Freckles(float x, float y)
    {
        var (far, random) = Scatter(x, y, 0.0034f);
        float where = MathF.Min(1, 1.5f * Spot(MathF.Abs(x) - 0.026f, y - 1.5060f, 0.024f, 0.0125f) + Spot(x, y - 1.512f, 0.012f, 0.010f));
        float size = 0.00035f + 0.0006f * (random * 13 % 1);
        if (random > 0.42f) Lay(ref m_freckles, 0.62f * where * Ramp(size + 0.0003f, size - 0.0003f, far));
    }

    void Stubble(float x, float y)
    {
        float ax = MathF.Abs(x), jaw = Ramp(1.492f + ax * 0.45f, 1.474f + ax * 0.45f, y),
            lip = Spot(ax - 0.010f, y - m_head.MouthY - 0.0135f, 0.017f, 0.006f);
        float where = MathF.Max(jaw * Ramp(0.0f, 0.006f, MathF.Abs(y - m_head.MouthY) - 0.006f + MathF.Max(0, ax - 0.022f)), lip)
            * Ramp(1.431f, 1.444f, y);
        var (far, _) = Scatter(x, y, 0.0016f);
        Lay(ref m_stubble, where * (0.40f + 0.10f * Ramp(0.0008f, 0.0002f, far)));
    }
}

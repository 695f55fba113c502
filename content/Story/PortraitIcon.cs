/*
 * Turns a rendered head into a round icon of 192 by 192 pixels: a centred square is cut out,
 * scaled down and blended over a vertical gradient by its own alpha.
 */
namespace Content;

/// <summary>Draws a head in front of a warm, round background.</summary>
static class PortraitIcon
{
    const int Size = 192;
    static readonly Vector3 s_low = new(0.93f, 0.80f, 0.60f), s_high = new(0.99f, 0.94f, 0.82f);

    public static Picture Of(Picture head)
    {
        int side = Math.Min(head.Width, head.Height);
        var small = head.Cut(new((head.Width - side) / 2, 0, side, side)).Smaller(Size, Size);
        for (int i = 0; i < small.Pixels.Length; i++)
        {
            var (x, y) = (i % Size + 0.5f, i / Size + 0.5f);
            var pixel = small.Pixels[i];
            var colour = Vector3.Lerp(Vector3.Lerp(s_low, s_high, y / Size), pixel.AsVector3(), pixel.W);
            // Opaque up to 94 pixels from the centre and transparent from 95, with a smooth edge
            // between.
            small.Pixels[i] = new(colour, Math.Clamp(Size / 2 - 1 - new Vector2(x - Size / 2, y - Size / 2).Length(), 0, 1));
        }
        return small;
    }
}

namespace Content.Tests;

public class PortraitLayerTests
{
    const int Side = 48;

    /// <summary>A smiling mouth that is drawn over a calm face must look like the smiling face, up to the edge of the layer.</summary>
    [Fact]
    public void A_facial_layer_over_another_face_has_no_visible_seam()
    {
        Picture calm = Face(0), smiling = Face(7), layer = PortraitLayer.Of(calm, smiling);
        float worst = 0;
        for (int i = 0; i < layer.Pixels.Length; i++)
        {
            var seen = Vector4.Lerp(calm.Pixels[i], smiling.Pixels[i], layer.Pixels[i].W);
            var off = Vector4.Abs(seen - smiling.Pixels[i]);
            worst = MathF.Max(worst, MathF.Max(off.X, MathF.Max(off.Y, off.Z)));
        }
        Assert.InRange(worst, 0, 0.02f);
        Assert.Equal(0, layer.Pixels[0].W);
        Assert.Equal(0, PortraitLayer.Of(calm, calm).Pixels.Max(pixel => pixel.W));
    }

    /// <summary>Draws skin in soft light with a mouth; the number moves the mouth up.</summary>
    static Picture Face(float lifted)
    {
        var face = new Picture(Side, Side);
        for (int i = 0; i < face.Pixels.Length; i++)
        {
            var (x, y) = (i % Side, i / Side);
            float mouth = Sdf.Ramp(4, 2, new Vector2((x - 24) / 3f, y - 16 - lifted).Length());
            face.Pixels[i] = new(0.8f - x * 0.004f - mouth * 0.3f, 0.6f - mouth * 0.4f, 0.5f - mouth * 0.3f, 1);
        }
        return face;
    }
}

using System.Runtime.InteropServices;
using SkiaSharp;

namespace Content;

/// <summary>Draws six blurred landscapes of the valley as backgrounds for portraits of horses.</summary>
static class Backdrops
{
    public const int Width = 768, Height = 480;
    /// <summary>Height of the horizon as a share of the picture's height.</summary>
    public const float Horizon = 0.46f;

    public static IEnumerable<(string Name, Texture Picture)> All()
    {
        yield return ("ranch", Paint(Ranch));
        yield return ("meadow", Paint(Meadow));
        yield return ("littlebell", Paint(Littlebell));
        yield return ("wood", Paint(Wood));
        yield return ("lake", Paint(Lake));
        yield return ("hills", Paint(Hills));
    }

    static void Ranch(Brush brush)
    {
        brush.Sky(0x8FB4CE, 0xF3DDB4);
        brush.Ridge(0.10f, 0xB7B58F, 3, 26);
        brush.Ridge(0.04f, 0x8F9A5E, 8, 16);
        brush.Crowns(0.02f, 0x66753C, 21, 15, 0.10f);
        brush.Box(0.58f, 0.86f, -0.02f, 0.20f, 0x8C5135, 9);
        brush.Roof(0.56f, 0.88f, 0.20f, 0.33f, 0x5F4638, 9);
        brush.Box(0.69f, 0.76f, -0.02f, 0.12f, 0x4A2E22, 8);
        brush.Ground(0x9DA156, 0x6C6B35);
        for (int post = 0; post < 9; post++) brush.Box(post * 0.125f, post * 0.125f + 0.012f, -0.09f, 0.02f, 0xB08D62, 5);
        brush.Box(0, 1, -0.015f, 0, 0xBF9C6E, 5);
        brush.Box(0, 1, -0.06f, -0.045f, 0xBF9C6E, 5);
        brush.Glints(34, 0xFFE9B8, 0.05f, 0.38f, 4, 0.20f);
        brush.Glow(0.16f, 0.30f, 0xFFE3A6, 0.55f);
    }

    static void Meadow(Brush brush)
    {
        brush.Sky(0x5C9BD3, 0xD8E9EE);
        brush.Cloud(0.24f, 0.36f, 0.20f, 5);
        brush.Cloud(0.72f, 0.43f, 0.26f, 6);
        brush.Ridge(0.11f, 0x9DB6BE, 11, 20);
        brush.Ridge(0.06f, 0x83A27C, 4, 16);
        brush.Crowns(0.03f, 0x557A41, 17, 13, 0.05f);
        brush.Ground(0x92B04F, 0x55762F);
        brush.Glints(60, 0xF7F3E4, -0.40f, -0.05f, 12, 0.42f);
        brush.Glints(46, 0x6E86CC, -0.40f, -0.06f, 13, 0.45f);
        brush.Glints(36, 0xD98BA8, -0.42f, -0.08f, 14, 0.42f);
    }

    static void Littlebell(Brush brush)
    {
        brush.Sky(0x8EA7BE, 0xF2DFC4);
        brush.Ridge(0.12f, 0x98A58C, 31, 20);
        brush.Crowns(0.08f, 0x5F7549, 33, 15, 0.08f);
        House(brush, 0.02f, 0.26f, 0.17f, 0xE6D6B8, 0x8E5440);
        House(brush, 0.34f, 0.54f, 0.21f, 0xD9BFA0, 0x6E5A52);
        House(brush, 0.64f, 0.96f, 0.15f, 0xEADFC9, 0x9A5E44);
        brush.Ground(0xB9A98C, 0x857763);
        brush.Glints(22, 0xC55F6E, -0.10f, 0.02f, 35, 0.55f);
        brush.Glints(20, 0xFFE2A0, 0.02f, 0.30f, 36, 0.35f);
        brush.Glow(0.46f, 0.16f, 0xFFD691, 0.35f);
    }

    static void House(Brush brush, float left, float right, float high, uint wall, uint roof)
    {
        float wide = right - left;
        brush.Box(left, right, -0.03f, high, wall, 7);
        brush.Roof(left - 0.015f, right + 0.015f, high, high + 0.12f, roof, 7);
        for (int window = 0; window < 2; window++)
        {
            float from = left + wide * (0.20f + 0.42f * window);
            brush.Box(from, from + wide * 0.16f, high * 0.42f, high * 0.78f, 0xFFC966, 4);
        }
    }

    static void Wood(Brush brush)
    {
        brush.Sky(0x7FA274, 0xDCE7A8);
        brush.Crowns(0.30f, 0x6E9152, 41, 20, 0.22f);
        brush.Crowns(0.14f, 0x4F7740, 43, 18, 0.20f);
        brush.Glints(70, 0xF0F6B4, 0.05f, 0.52f, 44, 0.38f);
        brush.Ground(0x5F7C36, 0x35491F);
        for (int trunk = 0; trunk < 15; trunk++)
        {
            float at = Noise.Random(trunk, 7), thick = 0.008f + 0.016f * Noise.Random(trunk, 8);
            uint bark = trunk % 3 == 0 ? 0x5B4A38u : 0xDDD8C6u;
            brush.Box(at, at + thick, -0.05f - 0.05f * Noise.Random(trunk, 9), 0.60f, bark, 4 + 500 * (0.025f - thick));
        }
        brush.Glints(40, 0xE6F08C, -0.35f, 0.05f, 45, 0.20f);
        brush.Glow(0.38f, 0.34f, 0xF6F8C0, 0.42f);
    }

    static void Lake(Brush brush)
    {
        brush.Sky(0x7DA6C8, 0xE9E6D8);
        brush.Cloud(0.60f, 0.40f, 0.30f, 52);
        brush.Ridge(0.13f, 0x96AAB4, 51, 22);
        brush.Ridge(0.07f, 0x70907F, 53, 18);
        brush.Crowns(0.035f, 0x4E6B4A, 54, 12, 0.05f);
        brush.Box(0, 1, -0.16f, 0.005f, 0xAFC8D2, 6);
        brush.Box(0, 1, -0.06f, -0.01f, 0x8FAFB4, 9);
        brush.Glints(80, 0xFBFAEE, -0.15f, -0.01f, 55, 0.55f);
        brush.Ground(0xB8AC7E, 0x7E7747, -0.17f);
        for (int reed = 0; reed < 46; reed++)
        {
            float at = Noise.Random(reed, 57) * 0.34f + (reed % 2 == 0 ? 0.70f : -0.04f);
            brush.Box(at, at + 0.005f, -0.21f, -0.03f + 0.11f * Noise.Random(reed, 58), reed % 5 == 0 ? 0x7A5A36u : 0x8C9A50u, 4);
        }
    }

    static void Hills(Brush brush)
    {
        brush.Sky(0x7E93BC, 0xFFD199);
        brush.Cloud(0.30f, 0.38f, 0.34f, 61);
        brush.Ridge(0.20f, 0xB19AA3, 62, 24);
        brush.Ridge(0.13f, 0xA8875F, 63, 20);
        brush.Ridge(0.05f, 0x94763A, 65, 16);
        brush.Crowns(0.02f, 0x6A5B2C, 66, 12, 0.04f);
        brush.Ground(0xC29A4A, 0x80602A);
        brush.Glints(70, 0xFFE0A0, -0.40f, -0.04f, 67, 0.32f);
        brush.Glow(0.74f, 0.22f, 0xFFD58A, 0.75f);
    }

    static Texture Paint(Action<Brush> place)
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap)) place(new(canvas));
        var texture = new Texture(Width, Height, Format.Rgba8, mips: true) { Wrap = Wrap.Clamp };
        var rows = MemoryMarshal.AsBytes(bitmap.GetPixelSpan());
        var pixels = texture.Pixels();
        for (int y = 0; y < Height; y++) rows.Slice((Height - 1 - y) * Width * 4, Width * 4).CopyTo(pixels[(y * Width * 4)..]);
        return texture;
    }

    /// <summary>Draws blurred shapes. Heights are shares of the picture's height above the horizon, softness is in pixels.</summary>
    sealed class Brush(SKCanvas canvas)
    {
        public void Sky(uint top, uint low) => Shade(0, Y(-0.02f), top, low);

        public void Ground(uint far, uint near, float from = 0)
        {
            using var paint = Soft(far, 5);
            canvas.DrawRect(-40, Y(from), Width + 80, 60, paint);
            Shade(Y(from) + 12, Height, far, near);
        }

        /// <summary>Draws a line of hills of this height.</summary>
        public void Ridge(float high, uint colour, int seed, float soft)
        {
            using var line = new SKPathBuilder();
            line.MoveTo(-60, Height);
            for (int x = -60; x <= Width + 60; x += 12)
            {
                float rise = Noise.Smooth(new(x * 0.006f, seed, 0.5f)) + 0.35f * Noise.Smooth(new(x * 0.021f, seed, 3.5f));
                line.LineTo(x, Y(high * (0.35f + 0.75f * rise)));
            }
            line.LineTo(Width + 60, Height);
            using var paint = Soft(colour, soft * 0.35f);
            using var shape = line.Detach();
            canvas.DrawPath(shape, paint);
        }

        /// <summary>Draws a row of tree tops, with random brightness.</summary>
        public void Crowns(float foot, uint colour, int seed, float soft, float size)
        {
            for (int i = 0; i < 54; i++)
            {
                float at = i / 50f + 0.05f * Noise.Random(i, seed), wide = size * (0.6f + 0.8f * Noise.Random(i, seed, 1));
                float light = 0.80f + 0.42f * Noise.Random(i, seed, 2);
                using var paint = Soft(Lit(colour, light), soft * 0.5f);
                canvas.DrawOval(at * Width, Y(foot + wide * 0.35f), wide * Width * 0.42f, wide * Width * 0.48f, paint);
            }
            using var low = Soft(Lit(colour, 0.82f), soft * 0.5f);
            canvas.DrawRect(-40, Y(foot + size * 0.15f), Width + 80, size * Height + 40, low);
        }

        public void Box(float left, float right, float low, float high, uint colour, float soft)
        {
            using var paint = Soft(colour, soft * 0.6f);
            canvas.DrawRect(left * Width, Y(high), (right - left) * Width, (high - low) * Height, paint);
        }

        public void Roof(float left, float right, float low, float high, uint colour, float soft)
        {
            using var roof = new SKPathBuilder();
            float slant = (right - left) * 0.16f;
            roof.MoveTo(left * Width, Y(low));
            roof.LineTo((left + slant) * Width, Y(high));
            roof.LineTo((right - slant) * Width, Y(high));
            roof.LineTo(right * Width, Y(low));
            using var paint = Soft(colour, soft * 0.6f);
            using var shape = roof.Detach();
            canvas.DrawPath(shape, paint);
        }

        public void Cloud(float at, float high, float wide, int seed)
        {
            for (int i = 0; i < 14; i++)
            {
                float aside = (i / 13f - 0.5f) * wide, up = high + 0.02f * Noise.Random(i, seed, 1);
                float thick = wide * (0.30f - 1.6f * aside * aside / wide) * (0.5f + Noise.Random(i, seed));
                using var paint = Soft(0xFFFFFF, 16, 0.34f);
                canvas.DrawOval((at + aside) * Width, Y(up), wide * 0.16f * Width, MathF.Max(6, thick * Height * 0.3f), paint);
            }
        }

        /// <summary>Draws blurred highlights as discs with a slightly brighter edge; those near the horizon are smaller.</summary>
        public void Glints(int count, uint colour, float low, float high, int seed, float strength)
        {
            for (int i = 0; i < count; i++)
            {
                float up = float.Lerp(low, high, Noise.Random(i, seed)), at = Noise.Random(i, seed, 1);
                float size = (5 + 26 * MathF.Abs(up)) * (0.6f + 0.8f * Noise.Random(i, seed, 2));
                using var disc = Soft(colour, 1.2f, strength * (0.35f + 0.65f * Noise.Random(i, seed, 3)));
                canvas.DrawCircle(at * Width, Y(up), size, disc);
                disc.IsStroke = true;
                disc.StrokeWidth = 1.5f;
                canvas.DrawCircle(at * Width, Y(up), size, disc);
            }
        }

        /// <summary>Draws light that comes from one direction.</summary>
        public void Glow(float at, float up, uint colour, float strength)
        {
            using var paint = new SKPaint { BlendMode = SKBlendMode.SoftLight };
            paint.Shader = SKShader.CreateRadialGradient(new(at * Width, Y(up)), Width * 0.55f,
                [Ink(colour, strength), Ink(colour, strength * 0.4f), Ink(colour, 0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
            canvas.DrawRect(0, 0, Width, Height, paint);
        }

        void Shade(float top, float bottom, uint first, uint last)
        {
            using var paint = new SKPaint();
            SKColor[] inks = [Ink(first, 1), Ink(last, 1)];
            paint.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), inks, SKShaderTileMode.Clamp);
            canvas.DrawRect(0, top, Width, bottom - top, paint);
        }

        static float Y(float up) => Height * (1 - Horizon - up);

        static SKPaint Soft(uint colour, float blur, float cover = 1) => new()
        {
            Color = Ink(colour, cover), IsAntialias = true,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, MathF.Max(0.8f, blur)),
        };

        static SKColor Ink(uint colour, float cover) => new((byte)(colour >> 16), (byte)(colour >> 8), (byte)colour, (byte)(cover * 255));

        static uint Lit(uint colour, float light)
        {
            uint Channel(int shift) => (uint)Math.Clamp((colour >> shift & 255) * light, 0, 255) << shift;
            return Channel(16) | Channel(8) | Channel(0);
        }
    }
}

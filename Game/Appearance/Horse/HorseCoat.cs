namespace Game;

/// <summary>What a horse's coat begins with.</summary>
enum Pigment { Chestnut, Bay, Black }

/// <summary>What a horse inherits and wears. All amounts run from 0 to 1.</summary>
sealed record HorseCoat(Pigment Pigment)
{
    public int Cream { get; init; }
    public bool Dun { get; init; }
    public bool Silver { get; init; }
    public float Sooty { get; init; }
    public float Mealy { get; init; }
    public float Grey { get; init; }
    public float Flecks { get; init; }
    public float Roan { get; init; }
    public float Tobiano { get; init; }
    public float Frame { get; init; }
    public float Blanket { get; init; }
    public float Spots { get; init; }
    public float Star { get; init; }
    public float Stripe { get; init; }
    public float Snip { get; init; }
    /// <summary>Fore right, fore left, hind right, hind left.</summary>
    public Vector4 Socks { get; init; }
    public uint Eyes { get; init; } = 0x331D12;

    const uint White = 0xE6DFD4, Pink = 0xD9A999;

    /// <summary>Red hair, lightest to darkest.</summary>
    (uint Light, uint Body, uint Dark) Red => (Cream, Dun) switch
    {
        (0, false) => Pigment == Pigment.Bay ? (0xA0704Au, 0x7B492Eu, 0x4E2D1Eu) : (0xAC7850u, 0x894E30u, 0x5E331Fu),
        (0, true) => (0xD9BC92, 0xC49B69, 0xA57B4D),
        (1, _) => (0xDDC094, 0xC2965A, 0x9E713E),
        _ => (0xF5EAD6, 0xEFDDC0, 0xE6CDA8)
    };

    /// <summary>Black hair, lightest to darkest.</summary>
    (uint Light, uint Body, uint Dark) Black => (Cream, Dun, Silver) switch
    {
        (2, _, _) => (0xF0DFC4, 0xE4C9A6, 0xD6B48C),
        (_, true, _) => (0xB5A892, 0x948A7B, 0x6F675D),
        (_, _, true) => (0x85674F, 0x5F4637, 0x443127),
        _ => (0x40362F, 0x272221, 0x1B1817)
    };

    uint Point => Cream == 2 ? 0xDDBB92 : Silver ? 0x6A5344u : 0x262020u;

    /// <summary>Bare skin, at the muzzle and round the eyes.</summary>
    uint Skin => Cream == 2 ? Pink : Pigment == Pigment.Chestnut && Cream == 0 ? 0x42302Au : 0x2F2928u;

    public uint Lids => Mix(Skin, (Pigment == Pigment.Black ? Black : Red).Body, 0.45f);

    /// <summary>Colours of mane and tail, at the root and at the tip.</summary>
    public (uint Root, uint Tip) Hair
    {
        get
        {
            var (root, tip) = Pigment == Pigment.Chestnut
                ? Cream switch
                {
                    0 => Dun ? (0x9A6238u, 0xB57F50u) : (0x62371Fu, 0x8A5632u), 1 => (0xE6D5B4, 0xF3E9D4), _ => (0xF1E6D0, 0xF7F0E2),
                }
                : Silver ? (0xA39079, 0xDCD0BB) : Cream == 2 ? (0xE6CFAE, 0xEEDCC0) : (0x191819u, 0x292626u);
            float white = Math.Clamp(Grey * 1.5f - 0.25f, 0, 1);
            return (Mix(root, 0xCFCBC4, white), Mix(tip, 0xEDE9E1, MathF.Sqrt(white)));
        }
    }

    /// <summary>Feathers are white where the leg is.</summary>
    public (uint Root, uint Tip) Feather(int leg) =>
        Socks[leg] > 0.2f ? (0xD9D2C6, 0xEFEAE0) : Pigment == Pigment.Chestnut || Grey > 0.3f ? Hair : (Point, Mix(Point, Hair.Tip, 0.5f));

    public static uint Mix(uint a, uint b, float t)
    {
        uint Channel(int shift) => (uint)float.Lerp(a >> shift & 255, b >> shift & 255, t) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    public IEnumerable<CoatLayer> Layers()
    {
        var (light, body, dark) = Pigment == Pigment.Black ? Black : Red;
        yield return new(body);
        yield return new(dark, 0.55f, CoatMask.Topline, 0.45f, 0.45f);
        yield return new(light, 0.55f, CoatMask.Underside, 0.30f + 0.3f * Mealy, 0.30f);
        yield return new(light, 0.06f, CoatMask.Dapples, 0.42f, 0.30f, CoatMask.Trunk, 0.8f, 0.3f);
        if (Sooty > 0) yield return new(Mix(dark, Point, 0.7f), 0.85f, CoatMask.Topline, Sooty * 0.8f, 0.30f);
        if (Pigment != Pigment.Chestnut) yield return new(Point, 0.96f, CoatMask.Points, 0.66f, 0.13f);
        if (Dun)
        {
            uint stripe = Pigment == Pigment.Chestnut ? 0x8A5530 : Point;
            yield return new(stripe, 0.85f, CoatMask.Dorsal, 0.11f, 0.04f);
            yield return new(stripe, 0.35f, CoatMask.Bars, 0.30f, 0.16f);
        }
        yield return new(Skin, 0.92f, CoatMask.Skin, 0.36f, 0.20f);
        for (int ear = 0; ear < 2; ear++) yield return new(Mix(Skin, dark, 0.4f), 0.4f, Part: HorsePart.EarInner, Which: ear);
        yield return new(dark, 0.08f, CoatMask.Streaks, 0.40f, 0.35f);

        if (Grey > 0)
        {
            yield return new(Mix(0x4E4A49, 0xA9A6A0, Grey), MathF.Min(1, Grey * 3) * 0.92f, CoatMask.Greying, 0.45f + Grey, 0.5f);
            yield return new(0xDDD9D2, MathF.Min(0.7f, Grey), CoatMask.Dapples, 0.40f + 0.30f * Grey, 0.34f, CoatMask.Trunk, 0.58f, 0.34f);
            yield return new(0xC9C5BF, 0.8f, CoatMask.Greying, Grey * 0.75f, 0.30f);
            yield return new(White, 0.96f, CoatMask.Greying, MathF.Max(0, Grey * 1.8f - 0.8f), 0.40f);
            yield return new(0x3E3939, 0.85f, CoatMask.Skin, 0.34f, 0.18f);
            if (Flecks > 0) yield return new(0x7A4A30, 0.75f, CoatMask.Flecks, Flecks * 0.5f, 0.05f);
        }
        if (Roan > 0) yield return new(0xC6BFBA, 0.85f, CoatMask.Ticking, Roan * 0.80f, 1.1f, CoatMask.Trunk, 0.5f, 0.25f);
        if (Tobiano > 0) yield return new(White, 1, CoatMask.Tobiano, Tobiano, 0.008f);
        if (Frame > 0) yield return new(White, 1, CoatMask.Frame, Frame, 0.012f);
        if (Blanket > 0) yield return new(White, 1, CoatMask.Blanket, Blanket, 0.03f);
        if (Spots > 0) yield return new(Mix(body, dark, 0.6f), 0.95f, CoatMask.Spots, Spots * 0.6f, 0.05f,
            CoatMask.Blanket, Blanket, 0.01f);

        yield return new(Hair.Root, 0.95f, CoatMask.Crest, 0.30f, 0.06f);

        yield return new(White, 1, CoatMask.Star, Star, 0.02f);
        yield return new(White, 1, CoatMask.Stripe, Stripe, 0.02f);
        yield return new(Pink, 1, CoatMask.Snip, Snip, 0.008f);
        yield return new(Pink, 0.9f, CoatMask.Stripe, Stripe, 0.008f, CoatMask.Skin, 0.22f, 0.05f);
        for (int leg = 0; leg < 4; leg++)
        {
            yield return new(White, 1, CoatMask.Sock, Socks[leg], 0.004f, Part: HorsePart.Leg, Which: leg);
            uint horn = Socks[leg] > 0.05f || Cream == 2 ? 0xC8AF8Fu : 0x4A4038u;
            foreach (var part in new[] { HorsePart.Hoof, HorsePart.Sole })
            {
                yield return new(horn, Part: part, Which: leg);
                yield return new(Mix(horn, 0x2A211B, 0.5f), 0.45f, CoatMask.Growth, 0.45f, 0.2f, Part: part, Which: leg);
            }
        }
        for (int eye = 0; eye < 2; eye++)
        {
            yield return new(0x1E1410, Part: HorsePart.Eye, Which: eye);
            yield return new(Eyes, 0.95f, CoatMask.Iris, 0.66f, 0.14f, Part: HorsePart.Eye, Which: eye);
            yield return new(0x0A0708, 0.95f, CoatMask.Iris, 0.28f, 0.06f, Part: HorsePart.Eye, Which: eye);
        }
    }
}

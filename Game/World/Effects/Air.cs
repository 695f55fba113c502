/// <summary>How the light of one location looks; colours as the eye sees them.</summary>
readonly record struct Air(Vector4 Sun, float Power, Vector4 Zenith, Vector4 Haze, float Thickness, float Clouds, Vector4 Tint, float Exposure = 1, float Saturation = 1)
{
    public static Air Of(string location) => location switch
    {
        // Gold through dust.
        "ashgrove_ranch" => new(Seen(0xFFE6BE), 3.6f, Seen(0x4083D2), Seen(0xE0E6E6), 0.0008f, 0.46f, Seen(0xFFFCF4), 1.03f, 1.08f),
        // High and clear, with quick clouds.
        "lark_meadow" => new(Seen(0xFFF0D8), 3.6f, Seen(0x2F74CF), Seen(0xD3E3F0), 0.0005f, 0.55f, Seen(0xFFFFFF), 1.03f, 1.1f),
        // Warm, like its windows.
        "littlebell" => new(Seen(0xFFE0B6), 3.5f, Seen(0x4A83C6), Seen(0xE0E4E6), 0.0008f, 0.5f, Seen(0xFFFAF2), 1.06f, 1.08f),
        // Green, then blue, with bright holes.
        "hushwood" => new(Seen(0xFFF4CE), 3.9f, Seen(0x3D7FB4), Seen(0xC3DAD4), 0.0022f, 0.5f, Seen(0xF6FFFA), 1.1f, 1.03f),
        // Silver, doubled.
        "heron_water" => new(Seen(0xFFF2E0), 3.3f, Seen(0x5B92C8), Seen(0xDDE7EC), 0.0010f, 0.58f, Seen(0xFAFCFF), 1.06f, 0.98f),
        // Long evenings, amber grass.
        "lantern_hills" => new(Seen(0xFFDDAC), 3.6f, Seen(0x3C7ACA), Seen(0xDCE4EA), 0.00045f, 0.5f, Seen(0xFFFBF4), 1, 1.08f),
        // Cold and exact.
        _ => new(Seen(0xF8F6FC), 3.7f, Seen(0x2D66B6), Seen(0xCBD7E5), 0.0005f, 0.6f, Seen(0xF7FAFF), 1.08f, 0.96f),
    };

    public Air With(in Air other, float share) => new(Sun + other.Sun * share, Power + other.Power * share, Zenith + other.Zenith * share, Haze + other.Haze * share,
        Thickness + other.Thickness * share, Clouds + other.Clouds * share, Tint + other.Tint * share, Exposure + other.Exposure * share, Saturation + other.Saturation * share);

    static Vector4 Seen(int colour) => (Vector4)Colour.Hex((uint)colour);
}

/// <summary>
/// How the light of one location looks; colours as the eye sees them. Shade is lit by the sky, and by what bounces off the
/// ground.
/// </summary>
readonly record struct Air(Vector4 Sun, float Power, Vector4 Shade, Vector4 Bounce, Vector4 Zenith,
    Vector4 Haze, float Thickness, float Clouds,
    float Exposure, float Saturation)
{
    public static Air Of(string location) => location switch
    {
        // Gold through dust.
        "ashgrove_ranch" =>
            new(Seen(0xFFDCAE), 3.8f, Seen(0xC0CEEC), Seen(0xD6BE98), Seen(0x2E86D2), Seen(0xE4ECDE), 0.0006f, 0.5f, 1.03f, 1.08f),
        // High and clear, with quick clouds.
        "lark_meadow" =>
            new(Seen(0xFFECD4), 3.5f, Seen(0xB8D0F6), Seen(0xC4BEA0), Seen(0x287AD0), Seen(0xD4E7F0), 0.00042f, 0.58f, 1.03f, 1.1f),
        // Warm, like its windows.
        "littlebell" =>
            new(Seen(0xFFE0BC), 3.4f, Seen(0xBECEF0), Seen(0xD2BCA0), Seen(0x3E86C8), Seen(0xE2E8E2), 0.0006f, 0.54f, 1.06f, 1.08f),
        // Green, then blue, with bright holes.
        "hushwood" => new(Seen(0xFFEEC8), 4.1f, Seen(0xD4E2FF), Seen(0xECDCBC), Seen(0x3D86BC), Seen(0xBCDCE0), 0.0021f, 0.4f, 1.1f, 1.08f),
        // Silver, doubled.
        "heron_water" =>
            new(Seen(0xFFF0E2), 3.2f, Seen(0xC0D4F4), Seen(0xC2C2B4), Seen(0x528CC8), Seen(0xDDE7EC), 0.0007f, 0.6f, 1.06f, 1.02f),
        // Long evenings, amber grass.
        "lantern_hills" =>
            new(Seen(0xFFD09C), 4.5f, Seen(0xA4BCEC), Seen(0xCCB294), Seen(0x1C7ED2), Seen(0xD8E6DC), 0.00024f, 0.62f, 1.06f, 1.12f),
        // Cold and exact.
        _ => new(Seen(0xF8F4F8), 3.6f, Seen(0xB4C8F2), Seen(0xB8B6B0), Seen(0x2D66B6), Seen(0xCBD7E5), 0.0004f, 0.62f, 1.05f, 1),
    };

    public Air With(in Air other, float share) => new(Sun + other.Sun * share, Power + other.Power * share, Shade + other.Shade * share,
        Bounce + other.Bounce * share, Zenith + other.Zenith * share, Haze + other.Haze * share, Thickness + other.Thickness * share,
        Clouds + other.Clouds * share, Exposure + other.Exposure * share, Saturation + other.Saturation * share);

    static Vector4 Seen(int colour) => (Vector4)Colour.Hex((uint)colour);
}

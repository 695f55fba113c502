using Quorvik.Core;
using Quorvik.UI;

/// <summary>The colours of the interface, by name.</summary>
static class Palette
{
    static readonly (string Name, uint Colour)[] s_colours =
    [
        ("milk", 0xFFFCF5), ("paper", 0xFAF4E7), ("linen", 0xF1E7D4), ("oat", 0xE2D3B8), ("straw", 0xC9B38F),
        ("walnut", 0x31221A), ("bark", 0x4B392C), ("ink", 0x33261D), ("inkSoft", 0x665241), ("cream", 0xFFF7E8),
        ("creamSoft", 0xE4D5BC), ("leather", 0x8C4726), ("leatherLight", 0xA4582F), ("leatherDark", 0x6B3419),
        ("thread", 0xEBC88E), ("brass", 0xC8943A), ("brassLight", 0xEDC978), ("brassDark", 0x7F5512), ("mossLight", 0x8FAF76),
        ("lake", 0x2B6E96), ("lakeLight", 0xA5CBD8), ("carrot", 0xDE7E35), ("silver", 0xA9B7B9), ("good", 0x3C7040),
        ("warning", 0x95570B), ("bad", 0xA33A2B), ("common", 0x73695C), ("uncommon", 0x477A3C), ("rare", 0x2C6E9B),
        ("epic", 0x74509C), ("legendary", 0x9C5E08), ("commonMat", 0xECE5D8), ("uncommonMat", 0xDFE6CC), ("rareMat", 0xD3E3E8),
        ("epicMat", 0xE2DAEA), ("legendaryMat", 0xF6E2B4),
    ];

    public static Colour Get(string name) => MasterColourList.Instance?.GetColour(name).Colour ?? Colour.White;

    [AtStart]
    static void Register() => ConfigManager.Instance.AllConfigs.Add(
        new MasterColourList(s_colours.Select(colour => new MasterColour(colour.Name, Colour.Hex(colour.Colour)))));
}

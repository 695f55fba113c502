namespace Engine;

/// <summary>Light that comes from all directions.</summary>
public sealed class Ambient
{
    public Colour Above { get; set; } = Colour.Hex(0xB4CBEA);
    public Colour Around { get; set; } = Colour.Hex(0xA9B2B4);
    public Colour Below { get; set; } = Colour.Hex(0x7E7A5E);
}

namespace Game;

/// <summary>How a mane is worn.</summary>
enum ManeStyle { Long, Short, Plaited, Hogged }

/// <summary>All that makes one horse look different from another.</summary>
sealed record HorseLook(HorseCoat Coat)
{
    public HorseShape Shape { get; init; }
    public ManeStyle Mane { get; init; }
    public bool Feathers { get; init; }
    public HorseTack? Tack { get; init; }
}

/// <summary>The colours of what a horse wears to be ridden.</summary>
sealed record HorseTack(uint Leather = 0x472C1B, uint Blanket = 0xDDD5C0, uint Binding = 0x2F4A46);

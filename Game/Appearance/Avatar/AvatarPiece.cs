using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>A row of the wardrobe: something that can be chosen for one of the 13 places of a rider, by the id of its cosmetic.</summary>
sealed record AvatarPiece
{
    static readonly JsonSerializerOptions s_json = new()
    {
        PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, Converters = { new JsonStringEnumConverter() },
    };

    public required string Id { get; init; }
    public required string Slot { get; init; }
    /// <summary>A garment, hairstyle or face by name.</summary>
    public string Garment { get; init; } = "";
    public string[] Colours { get; init; } = [];
    public Weave Weave { get; init; }
    public string Second { get; init; } = "";
    public float Size { get; init; } = 0.034f;
    public float Freckles { get; init; }
    /// <summary>Shoulders, chest, waist, hips, limbs.</summary>
    public float[] Build { get; init; } = [];

    public static AvatarPiece[] Read(string json) => JsonSerializer.Deserialize<AvatarPiece[]>(json, s_json)!;

    /// <summary>The same person with this on.</summary>
    public AvatarLook On(AvatarLook look) => Slot switch
    {
        "Hair" => look with { Hair = Garment },
        "HairColour" => look with { HairColour = First },
        "Face" => look with { Face = Garment, Freckles = Freckles },
        "EyeColour" => look with { Eyes = First },
        "SkinColour" => look with { Skin = First },
        "Body" => look with { Build = new(Build[0], Build[1], Build[2], Build[3], Build[4]) },
        _ => look with { Clothes = [.. look.Clothes, new(Garment, [.. Colours.Select(Hex)]) { Weave = Weave, Second = Second == "" ? 0 : Hex(Second), Size = Size }] },
    };

    uint First => Hex(Colours[0]);
    static uint Hex(string colour) => Convert.ToUInt32(colour, 16);
}

using System.Globalization;

namespace Engine;

/// <summary>A value declared in a shader file, and its position in the uniform array.</summary>
sealed record ShaderProperty(NameId Name, ValueKind Kind, int Length, int Slot, string Default)
{
    public bool IsArray => Length > 0;
    /// <summary>How many numbers an item of the array has.</summary>
    public int PerItem => Kind switch { ValueKind.Numbers => 1, ValueKind.Vectors => 4, _ => 16 };

    public string Declaration => Kind switch
    {
        ValueKind.Number => $"#define {Name} _Numbers[{Slot}].x\n",
        ValueKind.Whole =>
            $"#define {Name} int(_Numbers[{Slot}].x)\n#define {Name}Bits (uint(_Numbers[{Slot}].y) | uint(_Numbers[{Slot}].z) << 16u)\n",
        ValueKind.Vector or ValueKind.Colour => $"#define {Name} _Numbers[{Slot}]\n",
        ValueKind.Matrix => $"#define {Name} mat4(_Numbers[{Slot}], _Numbers[{Slot + 1}], _Numbers[{Slot + 2}], _Numbers[{Slot + 3}])\n",
        ValueKind.Texture => $"uniform {(Default == "cube" ? "samplerCube" : "sampler2D")} {Name};\n",
        ValueKind.Numbers => $"uniform float {Name}[{Length}];\n",
        ValueKind.Vectors => $"uniform vec4 {Name}[{Length}];\n",
        _ => $"uniform mat4 {Name}[{Length}];\n",
    };

    public void PutDefault(PropertySet defaults)
    {
        switch (Kind)
        {
            case ValueKind.Number: defaults[Name] = Number(Default); break;
            case ValueKind.Whole: defaults[Name] = (int)Number(Default); break;
            case ValueKind.Vector: defaults[Name] = Vector(Default); break;
            case ValueKind.Colour: defaults[Name] = Colour(Default); break;
            case ValueKind.Matrix: defaults[Name] = Matrix4x4.Identity; break;
            case ValueKind.Texture: defaults[Name] = Texture(Default); break;
        }
    }

    static Texture Texture(string name) =>
        name switch { "black" => Engine.Texture.Black, "grey" => Engine.Texture.Grey, _ => Engine.Texture.White };

    static float Number(string text) => text == "" ? 0 : float.Parse(text, CultureInfo.InvariantCulture);

    static Vector4 Vector(string text)
    {
        Span<float> parts = [0, 0, 0, 0];
        int count = 0;
        foreach (string part in text.Split([' ', ',', '(', ')'], StringSplitOptions.RemoveEmptyEntries))
            if (count < 4) parts[count++] = Number(part);
        return new(parts);
    }

    static Colour Colour(string text) => text switch
    {
        "" or "white" => Engine.Colour.White,
        "black" => Engine.Colour.Black,
        "clear" => Engine.Colour.Clear,
        "grey" => new(0.5f, 0.5f, 0.5f),
        ['#', .. var hex] when hex.Length == 8 =>
            Engine.Colour.Hex(uint.Parse(hex[..6], NumberStyles.HexNumber), uint.Parse(hex[6..], NumberStyles.HexNumber) / 255f),
        ['#', .. var hex] => Engine.Colour.Hex(uint.Parse(hex, NumberStyles.HexNumber)),
        _ => Vector(text),
    };
}

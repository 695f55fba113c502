using Game;

namespace Content;

/// <summary>Icons of what horses wear, from baked meshes.</summary>
sealed class TackIcons(BakedAssets baked)
{
    static readonly Vector3 s_coat = PersonPaint.Light(0x8A4E2C), s_hair = PersonPaint.Light(0x2A211E);

    public Picture Paint(HorseCosmeticDef piece)
    {
        Vector3[] colours = [.. piece.Colours.Select(PersonPaint.Light)];
        if (piece.Slot is HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail) return Hair(piece);
        var canvas = new IconCanvas(piece.Slot == HorseCosmeticSlot.Bridle ? 50 : 76, 10);
        Add(canvas, piece.Model, spot => Worn(spot, colours));
        if (piece.Slot == HorseCosmeticSlot.Saddle) Add(canvas, "Stirrups", spot => Worn(spot, colours));
        return canvas.Draw();
    }

    void Add(IconCanvas canvas, string part, Func<IconSpot, Vector3> paint, bool isFramed = true)
    {
        var mesh = baked.Get<Mesh>($"Horse/Riding/{part}0");
        var places = mesh.Positions.ToArray();
        canvas.Add(mesh, i => places[i], paint, isFramed);
    }

    /// <summary>On the horse that it belongs to.</summary>
    Picture Hair(HorseCosmeticDef piece)
    {
        var canvas = new IconCanvas(78, 4) { IsRound = true };
        Add(canvas, piece.Slot == HorseCosmeticSlot.Mane ? $"Mane{piece.Model}" : "Tail",
            spot => s_hair * (spot.Uv0.W * (0.8f + 0.5f * MathF.Abs(MathF.Sin(spot.Uv0.X * 60)))));
        Add(canvas, "Body", _ => s_coat, isFramed: false);
        return canvas.Draw();
    }

    /// <summary>Leather, suede, steel, rubber, quilting, binding: as the shader of tack counts them.</summary>
    static Vector3 Worn(IconSpot spot, Vector3[] colours) => spot.Uv0.W * ((int)(spot.Uv0.Z + 0.5f) switch
    {
        0 => colours[0], 1 => colours[0] * new Vector3(1.45f, 1.55f, 1.6f), 2 => new Vector3(0.62f, 0.60f, 0.57f), 3 => new Vector3(0.03f),
        4 => Quilted(spot, colours[0]), _ => colours[^1],
    });

    static Vector3 Quilted(IconSpot spot, Vector3 cloth)
    {
        static float Seam(float at) => MathF.Abs((at - MathF.Floor(at)) * 2 - 1);
        float x = spot.Uv0.X, y = spot.Uv0.Y * 0.8f;
        return cloth * (0.95f - 0.28f * Sdf.Ramp(0.74f, 1, MathF.Max(Seam((x + y) * 17), Seam((x - y) * 17))));
    }
}

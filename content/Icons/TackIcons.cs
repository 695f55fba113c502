namespace Content;

/// <summary>Renders icons of tack from baked meshes.</summary>
sealed class TackIcons(BakedAssets baked)
{
    /// <summary>The red value from which leather is visible on a brown coat.</summary>
    const float Pale = 0.52f;

    static readonly Vector3 s_coat = PersonPaint.Light(0x8A4E2C), s_hair = PersonPaint.Light(0x2A211E),
        s_grey = PersonPaint.Light(0xD8D0C4);

    public Picture Paint(HorseCosmeticDef piece)
    {
        Vector3[] colours = [.. piece.Colours.Select(PersonPaint.Light)];
        if (piece.Slot is HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail) return Hair(piece);
        if (piece.Slot == HorseCosmeticSlot.TrailEffect) return Trail(colours, piece.Model == "Sparkles");
        bool isOnHorse = piece.Slot is HorseCosmeticSlot.BreastCollar or HorseCosmeticSlot.Boots, isTrimmed = piece.Trim.Length > 0;
        var canvas = new IconCanvas(YawOf(piece.Slot), 10) { IsRound = isOnHorse };
        // Only the front boots are shown.
        Add(canvas, piece.Model, spot => Worn(spot, colours, isTrimmed),
            piece.Slot == HorseCosmeticSlot.Boots ? place => place.Z > 0 : null);
        // Dark leather would be invisible on a brown coat.
        var coat = piece.Slot == HorseCosmeticSlot.BreastCollar && colours[0].X < Pale ? s_grey : s_coat;
        if (isOnHorse) Add(canvas, "Body", _ => coat, _ => false);
        if (piece.Slot == HorseCosmeticSlot.Saddle) Add(canvas, "Stirrups", spot => Worn(spot, colours, isTrimmed));
        return canvas.Draw();
    }

    static float YawOf(HorseCosmeticSlot slot) => slot switch
    {
        HorseCosmeticSlot.Bridle => 50,
        HorseCosmeticSlot.BreastCollar => 35,
        HorseCosmeticSlot.TailAccessory => 140,
        _ => 76,
    };

    void Add(IconCanvas canvas, string part, Func<IconSpot, Vector3> paint, Func<Vector3, bool>? isFramed = null)
    {
        var mesh = baked.Get<Mesh>($"Horse/{part}0");
        var places = mesh.Positions.ToArray();
        canvas.Add(mesh, i => places[i], paint, isFramed: false);
        foreach (var place in places)
            if (isFramed?.Invoke(place) != false) canvas.Frame = canvas.Frame.With(canvas.Seen(place));
    }

    /// <summary>Renders mane or tail on a horse.</summary>
    Picture Hair(HorseCosmeticDef piece)
    {
        var canvas = new IconCanvas(78, 4) { IsRound = true };
        Add(canvas, $"{piece.Slot}{piece.Model}",
            spot => s_hair * (spot.Uv0.W * (0.8f + 0.5f * MathF.Abs(MathF.Sin(spot.Uv0.X * 60)))));
        Add(canvas, "Body", _ => s_coat, _ => false);
        return canvas.Draw();
    }

    /// <summary>Draws the trail effect: a wave of light that is brightest at the horse's hooves.</summary>
    static Picture Trail(Vector3[] colours, bool hasSparkles)
    {
        var picture = new Picture(IconCanvas.Size, IconCanvas.Size);
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            float x = (i % IconCanvas.Size + 0.5f) / IconCanvas.Size, y = (i / IconCanvas.Size + 0.5f) / IconCanvas.Size;
            float off = y - 0.5f - 0.16f * MathF.Sin(x * 6.5f), width = 0.04f + 0.2f * x, away = MathF.Abs(off) / width;
            float glow = Sdf.Ramp(1, 0.1f, away) * Sdf.Ramp(0.02f, 0.5f, x) * Sdf.Ramp(0.98f, 0.9f, x);
            var light = Vector3.Lerp(colours[1], colours[0], Sdf.Ramp(-0.8f, 0.8f, off / width));
            light = Vector3.Lerp(light, Vector3.One, 0.6f * Sdf.Ramp(0.3f, 0, away));
            if (hasSparkles)
            {
                float star = Star(new(x, y));
                (light, glow) = (Vector3.Lerp(light, Vector3.One, star), MathF.Max(glow, star));
            }
            picture.Pixels[i] = (Vector4)((Colour)new Vector4(light, 1)).ToSeen() with { W = glow };
        }
        return picture;
    }

    /// <summary>Draws seven stars with four points each.</summary>
    static float Star(Vector2 at)
    {
        float best = 0;
        for (int i = 0; i < 7; i++)
        {
            var off = Vector2.Abs(at - new Vector2(0.2f + 0.11f * i, 0.5f + 0.32f * MathF.Sin(i * 2.4f))) / (0.05f + 0.02f * (i % 3));
            best = MathF.Max(best, Sdf.Ramp(1, 0.7f, MathF.Sqrt(off.X) + MathF.Sqrt(off.Y)));
        }
        return best;
    }

    /// <summary>Returns the colour for leather, suede, steel, rubber, quilt or binding, in the order of the shader's numbers.</summary>
    static Vector3 Worn(IconSpot spot, Vector3[] colours, bool isTrimmed) => spot.Uv0.W * ((int)(spot.Uv0.Z + 0.5f) switch
    {
        0 => colours[0], 1 or 6 when isTrimmed => colours[^1], 1 => colours[0] * new Vector3(1.45f, 1.55f, 1.6f),
        2 or 6 => new Vector3(0.62f, 0.60f, 0.57f), 3 => new Vector3(0.03f),
        4 => Quilted(spot, colours[0]), _ => colours[^1],
    });

    static Vector3 Quilted(IconSpot spot, Vector3 cloth)
    {
        static float Seam(float at) => MathF.Abs((at - MathF.Floor(at)) * 2 - 1);
        float x = spot.Uv0.X, y = spot.Uv0.Y * 0.8f;
        return cloth * (0.95f - 0.28f * Sdf.Ramp(0.74f, 1, MathF.Max(Seam((x + y) * 17), Seam((x - y) * 17))));
    }
}

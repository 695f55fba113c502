namespace Content.Valley;

/// <summary>Converts the terrain into the data that the engine draws: heights, colours, ambient light, grass and flowers.</summary>
sealed class GroundPaint
{
    const float Floor = 0, WeightCell = 2;
    /// <summary>The radius in metres around places of small animals in which the grass is short.</summary>
    const float Grazed = 8;
    /// <summary>The radius in which there is only little grass.</summary>
    const float Bitten = 4.5f;
    const int Tall = 0, Short = 1;

    /// <summary>
    /// In the order of Ground. The last value is the alpha channel of the painted ground: 0 for stones, one third for bare earth, 1 for
    /// grass.
    /// </summary>
    static readonly (string Name, Vector3 Colour, float Grassy)[] s_grounds =
    [
        ("Grass", new(106, 130, 73), 1), ("Grass", new(148, 143, 94), 1), ("Grass", new(104, 102, 70), 0.97f),
        ("Trail", new(158, 139, 106), 0.36f),
        ("Sand", new(198, 182, 148), 0.42f), ("Rock", new(134, 131, 121), 0.14f), ("Rock", new(150, 137, 112), 0),
        ("Rock", new(150, 142, 130), 0.04f),
    ];

    static readonly Vector3 s_lush = new(88, 117, 69), s_olive = new(122, 134, 78), s_moss = new(92, 116, 68), s_amber = new(150, 144, 102),
        s_lichen = new(142, 140, 116), s_farWood = new(58, 84, 60), s_wet = new(0.72f, 0.7f, 0.64f);

    static readonly (GrassKind Kind, Func<Land, float, float, float> Thick)[] s_grass =
    [
        (new(GrassShape.Blades) { Size = new(0.16f, 0.58f) }, (land, x, z) => 1 - land.WeightAt(Ground.Forest, x, z)),
        (new(GrassShape.Blades) { Size = new(0.1f, 0.3f) }, (land, x, z) => land.WeightAt(Ground.Forest, x, z)),
        (new(GrassShape.Blossoms) { Size = new(0.04f, 0.07f), Colour = new(0.97f, 0.95f, 0.89f) },
            (_, x, z) => Drift(x, z, 300, 32) * (1 - Hills(x, z))),
        (new(GrassShape.Blossoms) { Size = new(0.04f, 0.06f), Colour = new(0.96f, 0.78f, 0.2f) },
            (land, x, z) => Drift(x, z, 310, 27) * (1 - land.WeightAt(Ground.Forest, x, z))),
        (new(GrassShape.Blossoms) { Size = new(0.045f, 0.07f), Colour = new(0.42f, 0.46f, 0.9f), Heart = new(0.3f, 0.26f, 0.5f) },
        (land, x, z) => MathF.Max(Drift(x, z, 320, 40) * MathF.Max(Steps.Smooth(260, 160, Vector2.Distance(new(x, z), new(0, -20))),
            x < 0 ? land.WeightAt(Ground.Forest, x, z) : 0), Blanket(x, z))),
        (new(GrassShape.Blossoms) { Size = new(0.04f, 0.06f), Colour = new(0.84f, 0.55f, 0.78f), Heart = new(0.66f, 0.36f, 0.6f) },
        (_, x, z) => Drift(x, z, 330, 30)),
    ];

    readonly Land m_land;
    readonly TerrainData m_data;
    readonly byte[] m_short = new byte[Land.Size * Land.Size];
    readonly float m_top;

    GroundPaint(Land land)
    {
        m_land = land;
        m_top = MathF.Ceiling(land.Height.Max()) - Floor;
        m_data = new(new(Land.Size - 1, m_top, Land.Size - 1), Land.Size, (int)((Land.Size - 1) / WeightCell) + 1);
    }

    /// <param name="grazed">The places of small animals, where the grass must be short so that they are visible.</param>
    public static TerrainData Paint(PlacedThings crowd, params ReadOnlySpan<Vector3> grazed)
    {
        var paint = new GroundPaint(crowd.Land);
        foreach (var place in grazed) paint.Graze(new(place.X, place.Z), 0);
        foreach (var bed in Plan.HerdBeds) paint.Graze(bed, Bitten);
        // Creates the data here, as this must not happen on several threads.
        paint.m_data.Colours.Clear();
        Parallel.For(0, Land.Size, paint.Row);
        paint.Layers();
        paint.Shade(crowd);
        return paint.m_data;
    }

    /// <summary>Stores how near a place with short grass is. The grass isn't shorter within the nearest distance.</summary>
    void Graze(Vector2 place, float nearest) => Land.ForCells(place.X, place.Y, Grazed, (i, x, z) => m_short[i] = Math.Max(m_short[i],
        Byte(255 * (1 - MathF.Max(Vector2.Distance(new(x, z), place), nearest) / Grazed))));

    void Row(int row)
    {
        for (int column = 0; column < Land.Size; column++)
        {
            int i = row * Land.Size + column;
            m_data.Heights[i] = (m_land.Height[i] - Floor) / m_top;
            m_data.Colours[i] = Colour(i, column - Land.Half, row - Land.Half);
        }
    }

    Colour32 Colour(int i, float x, float z)
    {
        float wide = LandNoise.Fbm(x / 130, z / 130, 3, 70), near = LandNoise.Fbm(x / 23, z / 23, 3, 73);
        var meadow = Vector3.Lerp(s_grounds[0].Colour, s_lush, Steps.Smooth(-0.1f, 0.45f, wide + near * 0.5f));
        meadow = Vector3.Lerp(meadow, s_olive, Steps.Smooth(0.05f, 0.5f, near - wide * 0.6f));
        var dry = Vector3.Lerp(s_grounds[1].Colour, s_amber, Hills(x, z));
        dry = Vector3.Lerp(dry, s_olive, Steps.Smooth(0, 0.45f, near + wide * 0.4f) * 0.7f);
        var forest = Vector3.Lerp(s_grounds[2].Colour, s_moss,
            Steps.Smooth(-0.35f, 0.1f, near * 0.5f + LandNoise.Fbm(x / 5, z / 5, 2, 75)));
        // On the hills at the edge, the ground has the colour of a wood, as there are only few trees.
        forest = Vector3.Lerp(forest, s_farWood, Steps.Smooth(440, 560, MathF.Max(MathF.Abs(x), MathF.Abs(z))));
        var rock = Rock(x, z, m_land.Height[i], near);
        Vector3 colour = default;
        float grassy = 0;
        for (int k = 0; k < Land.Layers; k++)
        {
            float weight = m_land.Weights[i * Land.Layers + k] / 255f;
            colour += weight * (k switch { 0 => meadow, 1 => dry, 2 => forest, 5 => rock, _ => s_grounds[k].Colour });
            grassy += weight * s_grounds[k].Grassy;
        }
        colour *= 1 + near * 0.12f;
        // Hooves make a trail lighter and lower where they tread; its stones are in the middle and at the sides.
        float earth = m_land.Weights[i * Land.Layers + (int)Ground.Dirt] / 255f, trail = m_land.TrailDistance(x, z);
        float trodden = Steps.Smooth(0.7f, 0.1f, MathF.Abs(trail - 0.65f)) + LandNoise.Smooth(x / 2.7f, z / 2.7f, 74) * 0.45f;
        colour *= 1 + earth * (trodden - 0.45f) * 0.13f;
        grassy += earth * earth * (trodden - 0.4f) * 0.08f;
        // Stones are darker where the water wets them.
        float above = m_land.Height[i] - m_land.Water[i];
        colour *= Vector3.Lerp(Vector3.One, s_wet, Steps.Smooth(0.17f, 0.03f, above) * Steps.Smooth(-0.3f, -0.02f, above));
        return new(Byte(colour.X), Byte(colour.Y), Byte(colour.Z), Byte(grassy * 255));
    }

    /// <summary>Returns the colour of rock: irregular light and dark layers with cracks, and lichen in damp places.</summary>
    static Vector3 Rock(float x, float z, float height, float near)
    {
        float bed = height * 0.55f + LandNoise.Fbm(x / 37, z / 37, 3, 76) * 16, crack = MathF.Abs(LandNoise.Fbm(x / 9, z / 9, 3, 79));
        float tone = 0.96f + 0.06f * MathF.Sin(bed) + 0.05f * MathF.Sin(bed * 2.7f) - 0.26f * Steps.Smooth(0.07f, 0, crack);
        return Vector3.Lerp(s_grounds[5].Colour, s_lichen, Steps.Smooth(0.05f, 0.4f, near) * 0.6f) * tone;
    }

    void Layers()
    {
        foreach (var (name, colour, grassy) in s_grounds) m_data.Layers.Add(new(name, (Colour)new Vector4(colour / 255, 1), grassy));
        foreach (var (kind, _) in s_grass) m_data.Grass.Add(kind);
        int side = m_data.WeightSamples;
        // Creates the data here, as this must not happen on several threads.
        for (int k = 0; k < Land.Layers; k++) m_data.Weights(k);
        for (int k = 0; k < s_grass.Length; k++) m_data.Density(k);
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
            {
                float x = column * WeightCell - Land.Half, z = row * WeightCell - Land.Half;
                int from = Land.Index(x, z) * Land.Layers;
                for (int k = 0; k < Land.Layers; k++) m_data.Weights(k)[row * side + column] = m_land.Weights[from + k];
                if (m_land.Weights[from + (int)Ground.Meadow] + m_land.Weights[from + (int)Ground.Dry]
                    + m_land.Weights[from + (int)Ground.Forest] < 60) continue;
                float away = Grazed * (1 - m_short[Land.Index(x, z)] / 255f), grazed = Steps.Smooth(Grazed, Grazed * 0.6f, away),
                    left = 1 - 0.7f * Steps.Smooth(Bitten, Bitten * 0.6f, away);
                for (int k = 0; k < s_grass.Length; k++)
                {
                    float thick = s_grass[k].Thick(m_land, x, z);
                    if (k == Tall) thick *= 1 - grazed;
                    if (k == Short) thick = MathF.Max(thick, grazed);
                    m_data.Density(k)[row * side + column] = Byte(thick * left * 255);
                }
            }
        });
    }

    /// <summary>Reduces the ambient light on the ground below trees and beside walls.</summary>
    void Shade(PlacedThings crowd)
    {
        var open = new float[Land.Size * Land.Size];
        Array.Fill(open, 1);
        foreach (var spot in crowd.Spots)
        {
            var (reach, dark, high) = PlacedThings.ThingAt(spot).Shade;
            if (reach > 0) Shade(open, spot.Place, reach * spot.Scale, dark, high * spot.Scale);
        }
        for (int i = 0; i < open.Length; i++) m_data.Sky[i] = Byte(MathF.Max(open[i], 0.68f) * 255);
    }

    void Shade(float[] open, Vector3 place, float reach, float dark, float high) => Land.ForCells(place.X, place.Z, reach, (i, x, z) =>
    {
        float away = Vector2.Distance(new(x, z), new(place.X, place.Z)) / reach;
        open[i] *= 1 - dark * Steps.Smooth(1, 0.2f, away);
        m_data.Cover[i] = Math.Max(m_data.Cover[i], Byte(high * 8 * Steps.Smooth(1, 0.4f, away)));
    });

    /// <summary>Returns the density of flowers, which grow in separate areas.</summary>
    static float Drift(float x, float z, int salt, float size) => Steps.Smooth(0, 0.3f, LandNoise.Fbm(x / size, z / size, 3, salt));

    /// <summary>Returns the density of the blue flowers around the rocks that look like horses.</summary>
    static float Blanket(float x, float z)
    {
        float away = MathF.Min(Vector2.Distance(new(x, z), Plan.SleepingMare), 14 + Vector2.Distance(new(x, z), Plan.SleepingFoal));
        return Steps.Smooth(27, 15, away + 9 * LandNoise.Smooth(x / 7, z / 7, 340));
    }

    static float Hills(float x, float z) => Steps.Smooth(190, 90, Vector2.Distance(new(x, z), new(310, -320)));

    static byte Byte(float value) => (byte)Math.Clamp(value + 0.5f, 0, 255);
}

namespace Engine;

/// <summary>The grass and the flowers of a land.</summary>
sealed class Meadow
{
    const float BladesPerMetre = 95, FlowersPerMetre = 18;
    static readonly NameId s_density = "_Density", s_tallest = "_Tallest", s_reach = "_Reach", s_petals = "_Petals", s_hearts = "_Hearts";

    readonly GrassTiles m_blades = new(300, steps: 2), m_blossoms = new(310, steps: 1);
    readonly Material m_grass = new("Land/Grass"), m_flowers = new("Land/Blossoms");

    public void Draw(DrawList list, in ViewPlanes view, Vector3 eye, Terrain land)
    {
        var quality = Quality.Now;
        float reach = quality.GrassDistance;
        if (reach <= 0 || quality.GrassDensity <= 0 || land.Data.Grass.Count == 0) return;
        SetShaderValues(land, reach);
        m_blades.Grow(BladesPerMetre * quality.GrassDensity);
        m_blades.Draw(list, view, eye, land, m_grass, reach);
        m_blossoms.Grow(FlowersPerMetre * quality.GrassDensity);
        m_blossoms.Draw(list, view, eye, land, m_flowers, reach);
    }

    void SetShaderValues(Terrain land, float reach)
    {
        m_grass[s_density] = land.Data.Maps.Blades;
        m_flowers[s_density] = land.Data.Maps.Blossoms;
        m_grass[s_reach] = m_flowers[s_reach] = reach;
        m_grass[s_tallest] = m_flowers[s_tallest] = land.Data.TallestBlade;
        Span<Vector4> petals = stackalloc Vector4[4], hearts = stackalloc Vector4[4];
        int next = 0;
        foreach (var kind in land.Data.Grass)
        {
            if (kind.Shape != GrassShape.Blossoms || next == 4) continue;
            petals[next] = (Vector4)kind.Colour.ToLinear() with { W = kind.Size.At(0.5f) };
            hearts[next++] = kind.Heart.ToLinear();
        }
        m_flowers[s_petals] = (ReadOnlySpan<Vector4>)petals;
        m_flowers[s_hearts] = (ReadOnlySpan<Vector4>)hearts;
    }
}

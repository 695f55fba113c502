/// <summary>
/// Computes which regions of a body are covered by clothes. Triangles that touch several areas belong to a border region, which is only
/// hidden when one garment covers all of these areas.
/// </summary>
static class BodyRegions
{
    const int Areas = 19;

    const BodyArea LowerSleeve = BodyArea.Elbows | BodyArea.Forearms, Chest = BodyArea.Chest | BodyArea.Front;

    /// <summary>All combinations of areas that meet somewhere on the body, after Simplified.</summary>
    static readonly BodyArea[] s_borders =
    [
        BodyArea.Collar | BodyArea.Front, BodyArea.Collar | BodyArea.Chest, BodyArea.Collar | BodyArea.Shoulders,
        BodyArea.Collar | Chest, BodyArea.Collar | BodyArea.Chest | BodyArea.Shoulders,
        BodyArea.Collar | BodyArea.Front | BodyArea.Shoulders,
        BodyArea.Collar | Chest | BodyArea.Shoulders, Chest, BodyArea.Chest | BodyArea.Shoulders, Chest | BodyArea.Shoulders,
        BodyArea.Front | BodyArea.Shoulders, BodyArea.Shoulders | BodyArea.UpperArms, BodyArea.Chest | BodyArea.UpperArms,
        BodyArea.Chest | BodyArea.Shoulders | BodyArea.UpperArms, BodyArea.Chest | BodyArea.Hips, BodyArea.Chest | BodyArea.Waist,
        Chest | BodyArea.Waist, BodyArea.Chest | BodyArea.Waist | BodyArea.Hips,
        BodyArea.Waist | BodyArea.Hips, BodyArea.Hips | BodyArea.Thighs, BodyArea.Waist | BodyArea.Thighs,
        BodyArea.Waist | BodyArea.Hips | BodyArea.Thighs, BodyArea.Thighs | BodyArea.Calves,
        BodyArea.Hips | BodyArea.Thighs | BodyArea.Calves,
        BodyArea.Calves | BodyArea.Ankles, BodyArea.Thighs | BodyArea.Calves | BodyArea.Ankles, BodyArea.Ankles | BodyArea.Feet,
        BodyArea.Calves | BodyArea.Ankles | BodyArea.Feet, BodyArea.Calves | BodyArea.Feet,
    ];

    /// <summary>The regions that a garment hides when it covers these areas.</summary>
    public static CullingRegions Covered(BodyArea covers)
    {
        var regions = (CullingRegions)covers;
        for (int i = 0; i < s_borders.Length; i++)
            if ((s_borders[i] & ~covers) == 0) regions |= Border(i);
        return regions;
    }

    /// <summary>The region of a triangle that touches these areas; None when no garment covers all of them.</summary>
    /// <param name="isSkin">Tops always hang over the waist, so skin that touches both chest and waist is treated as chest.</param>
    public static CullingRegions At(BodyArea around, bool isSkin)
    {
        around = Simplified(around);
        if (isSkin && (around & Chest) != 0) around &= ~BodyArea.Waist;
        if (BitOperations.IsPow2((uint)around)) return (CullingRegions)around;
        int border = Array.IndexOf(s_borders, around);
        return border < 0 ? CullingRegions.None : Border(border);
    }

    static CullingRegions Border(int which) => (CullingRegions)(1ul << Areas + which);

    /// <summary>
    /// Merges areas that are always covered together: sleeves end at the shoulder or at the wrist, and trousers cover both thigh and knee.
    /// </summary>
    static BodyArea Simplified(BodyArea around)
    {
        if ((around & LowerSleeve) != 0) around = around & ~LowerSleeve | BodyArea.UpperArms;
        if (around.HasFlag(BodyArea.Knees)) around = around & ~BodyArea.Knees | BodyArea.Thighs;
        return around;
    }
}

namespace Game;

/// <summary>
/// Tells by regions what clothes cover. What lies across the border of several areas has a region of its own: it only goes when
/// the same garment covers all of them.
/// </summary>
static class BodyRegions
{
    const int Areas = 19;

    const BodyArea LowerSleeve = BodyArea.Elbows | BodyArea.Forearms, Chest = BodyArea.Chest | BodyArea.Front;

    /// <summary>Those that meet somewhere, after Simplified.</summary>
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

    /// <summary>What goes below something that covers these areas.</summary>
    public static CullingRegions Covered(BodyArea covers)
    {
        var regions = (CullingRegions)covers;
        for (int i = 0; i < s_borders.Length; i++)
            if ((s_borders[i] & ~covers) == 0) regions |= Border(i);
        return regions;
    }

    /// <summary>The region of a triangle that reaches into these areas; none where no garment covers them all.</summary>
    /// <param name="isSkin">Every top hangs over the waist: what lies across its upper border goes with the chest.</param>
    public static CullingRegions At(BodyArea around, bool isSkin)
    {
        around = Simplified(around);
        if (isSkin && (around & Chest) != 0) around &= ~BodyArea.Waist;
        if (BitOperations.IsPow2((uint)around)) return (CullingRegions)around;
        int border = Array.IndexOf(s_borders, around);
        return border < 0 ? CullingRegions.None : Border(border);
    }

    static CullingRegions Border(int which) => (CullingRegions)(1ul << Areas + which);

    /// <summary>Sleeves end at the shoulder or at the wrist, and trousers cover thigh and knee.</summary>
    static BodyArea Simplified(BodyArea around)
    {
        if ((around & LowerSleeve) != 0) around = around & ~LowerSleeve | BodyArea.UpperArms;
        if (around.HasFlag(BodyArea.Knees)) around = around & ~BodyArea.Knees | BodyArea.Thighs;
        return around;
    }
}

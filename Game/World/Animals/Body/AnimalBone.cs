/// <summary>
/// One skeleton serves all kinds. A bird's fore limb is its open wing and Fold its folded one; the limbs of a butterfly are its wings.
/// </summary>
enum AnimalBone
{
    Hips, Loin, Chest, Neck, Nape, Head, Tail1, Tail2, Tail3,
    EarR, Fore1R, Fore2R, Fore3R, Fore4R, Hind1R, Hind2R, Hind3R, Hind4R, FoldR,
    EarL, Fore1L, Fore2L, Fore3L, Fore4L, Hind1L, Hind2L, Hind3L, Hind4L, FoldL,
}

static class AnimalBones
{
    public const int Count = (int)AnimalBone.FoldL + 1;
    const int Sides = AnimalBone.EarL - AnimalBone.EarR;

    public static string[] Names { get; } = Enum.GetNames<AnimalBone>();

    /// <summary>Of the right side; what lies in the middle is its own.</summary>
    public static AnimalBone Left(this AnimalBone right) => right is >= AnimalBone.EarR and < AnimalBone.EarL ? right + Sides : right;

    /// <summary>Not for the hips.</summary>
    public static AnimalBone Parent(AnimalBone bone) => bone >= AnimalBone.EarL ? Parent(bone - Sides).Left() : bone switch
    {
        AnimalBone.Tail1 or AnimalBone.Hind1R => AnimalBone.Hips,
        AnimalBone.EarR => AnimalBone.Head,
        AnimalBone.Fore1R or AnimalBone.FoldR => AnimalBone.Chest,
        _ => bone - 1,
    };
}

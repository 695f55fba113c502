/// <summary>
/// The bones of all kinds of animals. Fore is the leg of a mammal or the open wing of a bird, whose folded wing is Fold; butterflies have
/// only wings.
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

    /// <summary>Returns the left bone for a right one. Bones in the middle are returned unchanged.</summary>
    public static AnimalBone Left(this AnimalBone right) => right is >= AnimalBone.EarR and < AnimalBone.EarL ? right + Sides : right;

    /// <summary>Not valid for the hips, which have no parent.</summary>
    public static AnimalBone Parent(AnimalBone bone) => bone >= AnimalBone.EarL ? Parent(bone - Sides).Left() : bone switch
    {
        AnimalBone.Tail1 or AnimalBone.Hind1R => AnimalBone.Hips,
        AnimalBone.EarR => AnimalBone.Head,
        AnimalBone.Fore1R or AnimalBone.FoldR => AnimalBone.Chest,
        _ => bone - 1,
    };
}

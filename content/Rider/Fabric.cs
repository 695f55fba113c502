namespace Content;

/// <summary>The material of a part of a garment, which of the garment's colours it has, and its brightness.</summary>
readonly record struct Fabric(Finish Finish, int Colour = 0, float Shade = 1)
{
    public static readonly Fabric Cloth = new(Finish.Cloth), Trim = new(Finish.Cloth, 1), Leather = new(Finish.Leather),
        Strap = new(Finish.Leather, 1), Metal = new(Finish.Metal, 2), Horn = new(Finish.Leather, 2);

    public Fabric Shaded(float light) => this with { Shade = light };
}

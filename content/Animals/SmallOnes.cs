using static AnimalBone;
using static Content.Animals.Hue;

namespace Content.Animals;

/// <summary>Trout and butterflies.</summary>
static class SmallOnes
{
    static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static readonly AnimalShape Fish = new()
    {
        Scale = 1.4f,
        Trunk = new[,] { { -9, 12, 1.7f, 0.6f }, { -4, 12, 2.8f, 0.6f }, { 4, 12, 3.5f, 0.6f }, { 10, 12, 3.1f, 0.64f },
            { 14, 11.8f, 2.2f, 0.68f }, { 16.6f, 11.6f, 1.2f, 0.75f } },
        Tail = new[,] { { -9, 12, 1.6f, 0.6f }, { -12, 12, 1.2f, 0.5f }, { -14.5f, 12, 1, 0.4f }, { -16, 12, 1, 0.3f } },
        Leaves =
        [
            new(Fore1R, V(1.7f, 10.3f, 8.5f), V(4, 8, 4), V(0.2f, 0.6f, 0.4f), 2.6f, 0, Mark, Mark, 0.8f),
            new(Head, V(0.1f, 11, 17.6f), V(1.5f, 10.8f, 14.5f), V(0, 1, 0), 0.3f, 0, Dark, Dark, 0, -0.04f),
        ],
        Fans =
        [
            new(Tail3, V(0, 12, -15), true, 130, 230, [6.6f, 7.2f, 5.6f, 4.9f, 5.6f, 7.2f, 6.6f], Mark, Mark, Mark),
            new(Loin, V(0, 14, 1.5f), true, 70, 165, [2.2f, 5f, 5.2f, 5.2f, 5.4f], Mark, Mark, Mark),
                new(Tail1, V(0, 11, -6), true, 195, 275, [4.6f, 4.2f, 3.8f, 2.4f], Mark, Mark, Mark),
        ],
        Eye = (1.4f, 12.5f, 13.8f, 0.48f),
        Daubs = [new(Pale, 2, 12.2f, 0, 2, 1, 15, 0.8f), .. Spots()],
        Waterline = 0,
        Coat = [0x6d7350, 0xe6dcc0, 0x9a8a5a, 0xc98f72, 0x38352a, 0x9a8a5a, 0xc9a640],
    };

    static IEnumerable<ColourPatch> Spots() => Enumerable.Range(0, 11).Select(i =>
        new ColourPatch(Dark, 1.4f, 13.4f + 0.9f * MathF.Sin(i * 2.4f),
        9.5f - i * 1.9f, 1.2f, 0.42f, 0.5f, 0.4f));

    public static readonly AnimalShape Butterfly = new()
    {
        Triangles = 560,
        Trunk = new[,] { { -1.3f, 4, 0.12f, 1 }, { -0.4f, 4, 0.2f, 1 }, { 0.2f, 4.05f, 0.26f, 1 }, { 0.6f, 4.1f, 0.2f, 1 } },
        Tubes = [new(Head, new[,] { { 0.08f, 4.2f, 0.75f, 0.03f }, { 0.5f, 4.7f, 1.7f, 0.025f }, { 0.55f, 4.75f, 1.85f, 0.06f } },
            Dark)],
        Fans =
        [
            new(Hind1R, V(0.12f, 4.08f, 0), false, 78, 172, [2.3f, 2.9f, 3f, 2.9f, 2.6f, 1.5f], Mark, Dark, Back),
            new(Fore1R, V(0.12f, 4.15f, 0.1f), false, 32, 108, [3.1f, 4.4f, 4.1f, 3.5f, 3.1f, 2.5f], Back, Dark, Pale),
        ],
        Waterline = 3,
        Coat = [0xd98a35, 0x3b3029, 0xe0a04a, 0xf2e6c8, 0x4a3020, 0x2c2420, 0x2c2420],
    };

    public static readonly AnimalShape BlueButterfly = Butterfly with
    {
        Scale = 0.85f, Coat = [0x6f8fd0, 0x3b3a40, 0x87a4e0, 0xe8eef4, 0x33406a, 0x2c2c30, 0x2c2420],
    };
}

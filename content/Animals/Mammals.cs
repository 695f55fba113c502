using static AnimalBone;
using static Content.Animals.Hue;

namespace Content.Animals;

/// <summary>Rabbit, fox, deer and raccoon. The rows of numbers were measured from side views.</summary>
static class Mammals
{
    static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static readonly AnimalShape Rabbit = new()
    {
        Trunk = new[,] { { -10, 8.8f, 5.9f, 0.95f }, { -4, 10.4f, 6.6f, 0.92f }, { 4, 9.2f, 5.6f, 0.9f }, { 8.6f, 8.8f, 4.6f, 0.9f } },
        Neck = new[,] { { 8.5f, 10.6f, 4, 1 }, { 10.8f, 13.2f, 3.3f, 1 }, { 12.4f, 15.4f, 2.9f, 1 } },
        Head = new[,] { { 12.8f, 16.4f, 3.2f, 0.95f }, { 15.6f, 16.4f, 3f, 0.9f }, { 18.3f, 15.3f, 2.3f, 0.92f },
            { 19.6f, 14.8f, 1.8f, 0.95f } },
        Tail = new[,] { { -14.5f, 9.5f, 1.6f, 1 }, { -16.3f, 10.3f, 2.1f, 1 }, { -17.6f, 11.3f, 2, 1 }, { -18.4f, 12.4f, 1.2f, 1 } },
        Fore = new[,] { { 2.6f, 9.5f, 8.5f, 2.9f }, { 3.1f, 6, 6, 1.8f }, { 2.6f, 2.4f, 9.2f, 1.15f }, { 2.6f, 1.1f, 10.6f, 1.15f },
            { 2.6f, 0.85f, 12.2f, 0.85f } },
        Hind = new[,] { { 3.2f, 8.5f, -7.5f, 4.6f }, { 4.5f, 5.2f, -2.2f, 2.5f }, { 4.4f, 1.9f, -9.5f, 1.5f },
            { 4.6f, 1.1f, -2.2f, 1.3f }, { 4.6f, 0.9f, 0.2f, 0.95f } },
        Leaves = [new(EarR, V(1.4f, 18.4f, 12.8f), V(2.6f, 27f, 10.6f), V(1, 0, -0.5f), 3.5f, 0.5f, Back, Belly, 0.3f, 0, Dark),
            new(Head, V(0.1f, 13.6f, 20.6f), V(2f, 13.7f, 17.6f), V(0, 1, 0), 0.22f, 0, Dark, Dark, 0, -0.04f)],
        Lumps = [new(Head, 1.5f, 14.5f, 16.6f, 1.7f, 1.8f, 2.4f)],
        Eye = (2.6f, 16.9f, 16.2f, 0.82f),
        Daubs = [new(Pale, 0, 8, -16.5f, 3, 3.4f, 4), new(Dark, 0, 13.5f, -18, 1.4f, 2.2f, 3),
            new(Mark, 0, 14, 9.5f, 4, 4, 4.5f, 0.8f), new(Pale, 2.8f, 16.9f, 16.2f, 1.6f, 1.5f, 1.8f, 0.7f),
            new(Pale, 0, 12.6f, 18.5f, 2.2f, 1.8f, 3, 0.6f), new(Horn, 0, 15.5f, 21.4f, 0.8f, 0.5f, 0.7f, 0.5f)],
        Coat = [0x8a7459, 0xd8cbb6, 0xa87f52, 0xebe3d4, 0x3b3028, 0xa77a70, 0x33221a],
    };

    public static readonly AnimalShape Fox = new()
    {
        Trunk = new[,] { { -18, 30.5f, 5.6f, 0.85f }, { -7, 31.3f, 6, 0.82f }, { 6, 29.8f, 7.2f, 0.76f }, { 15, 29.5f, 6, 0.78f } },
        Neck = new[,] { { 15f, 32, 5.8f, 0.92f }, { 20, 36, 5.2f, 1 }, { 24, 39.5f, 4.6f, 1.1f } },
        Head = new[,] { { 25.5f, 40.5f, 4.4f, 1.18f }, { 29.5f, 39.6f, 3.5f, 1.25f }, { 33.5f, 37.9f, 2.1f, 1.05f },
            { 38.8f, 37, 1.3f, 0.95f } },
        Tail = new[,] { { -23, 31, 2, 1 }, { -31, 27, 3.8f, 1 }, { -41, 20.5f, 5.1f, 1 }, { -51, 14.5f, 4, 1 },
            { -58, 11.5f, 1.2f, 1 } },
        Fore = new[,] { { 4.2f, 28, 15, 4.5f }, { 4.4f, 21, 10.5f, 2.7f }, { 4.2f, 9, 12.4f, 1.55f }, { 4.2f, 1.9f, 13.2f, 1.5f },
            { 4.2f, 1.2f, 15.6f, 1.15f } },
        Hind = new[,] { { 3.8f, 29, -15.5f, 5.2f }, { 5, 21.5f, -10.5f, 3.6f }, { 4.3f, 11.5f, -21.5f, 1.6f },
            { 4.3f, 1.9f, -18.5f, 1.45f }, { 4.3f, 1.2f, -16, 1.1f } },
        Lumps = [new(Head, 3.9f, 37.4f, 26.8f, 2.6f, 2.9f, 3.2f)],
        Leaves = [new(EarR, V(2.9f, 42.3f, 25.8f), V(4.9f, 51.3f, 25.2f), V(1, -0.1f, -0.45f), 5.8f, 0.45f, Dark, Belly, 0.05f),
            new(Head, V(0.1f, 36.1f, 39.5f), V(2.6f, 36.7f, 32), V(0, 1, 0), 0.3f, 0, Dark, Dark, 0, -0.05f)],
        Eye = (2.4f, 40, 31, 0.98f),
        Daubs = [new(Pale, 0, 33, 24, 5, 6.5f, 8, 0.4f), new(Pale, 2.8f, 36.2f, 31, 2.9f, 2.2f, 7, 0.4f),
            new(Dark, 0, 37.6f, 41, 1.2f, 1.2f, 1.5f, 0.4f), new(Mark, 1.6f, 38.6f, 35, 0.9f, 1, 3.4f, 0.8f),
            new(Dark, 4.2f, 2, 14, 3.5f, 13, 5, 0.45f), new(Dark, 4.2f, 2, -18.5f, 3.5f, 11.5f, 6, 0.45f),
                new(Pale, 0, 11, -60, 7, 8, 12, 0.3f)],
        Coat = [0xab6438, 0xd9c7ad, 0x8a4c2a, 0xf0e8da, 0x2e221d, 0x2a2220, 0x8a5a20],
    };

    public static readonly AnimalShape Doe = new()
    {
        Trunk = new[,] { { -42, 84, 14, 0.76f }, { -17, 82.5f, 15.5f, 0.82f }, { 12, 78, 18.5f, 0.72f }, { 33, 80, 14.5f, 0.7f } },
        Neck = new[,] { { 33f, 88, 12, 0.72f }, { 47, 103.5f, 8.2f, 0.74f }, { 57, 120.5f, 6.4f, 0.86f } },
        Head = new[,] { { 59.5f, 123.5f, 6.6f, 0.95f }, { 66, 121, 6.3f, 0.9f }, { 76, 114.3f, 4.5f, 0.86f },
            { 84f, 109.5f, 3.5f, 0.95f } },
        Tail = new[,] { { -54, 90, 3, 0.9f }, { -58, 87, 3.2f, 0.9f }, { -61, 81, 3, 0.8f }, { -61.5f, 75, 1.4f, 0.8f } },
        Fore = new[,] { { 8.5f, 77, 33, 9.5f }, { 8.5f, 61, 23, 5.6f }, { 8, 33.5f, 25.5f, 2.6f }, { 8, 7.5f, 25, 1.8f },
            { 8, 2.2f, 28, 2.2f } },
        Hind = new[,] { { 8, 83, -39, 13.5f }, { 10, 66, -26, 9.2f }, { 8.5f, 41, -50, 3.1f }, { 8.5f, 7.5f, -45.5f, 1.9f },
            { 8.5f, 2.2f, -42.5f, 2.2f } },
        Leaves = [new(EarR, V(4.2f, 126.5f, 58.5f), V(16.5f, 137, 53), V(0.55f, -0.7f, -0.35f), 10.5f, 0.5f, Back, Pale, 0.3f),
            new(Head, V(0.3f, 107, 86.5f), V(3.6f, 109.5f, 76), V(0, 1, 0.3f), 0.7f, 0, Dark, Dark, 0, -0.1f)],
        Eye = (5, 122, 67.5f, 2f),
        Daubs = [new(Pale, 0, 79, -60, 11, 17, 13, 0.35f), new(Back, 0, 90, -57, 2.6f, 14, 8, 0.4f),
            new(Pale, 0, 110, 64, 4, 9, 10, 0.6f), new(Pale, 0, 109, 82, 5, 5, 2.6f, 0.7f),
            new(Dark, 0, 110, 88.5f, 3.6f, 3.6f, 4.6f, 0.35f), new(Pale, 0, 104.5f, 85, 4, 3, 4.5f, 0.5f),
            new(Dark, 8, 1, 27, 4, 4, 7, 0.2f), new(Dark, 8.5f, 1, -43, 4, 4, 7, 0.2f), new(Mark, 0, 98, -15, 6, 6, 55, 0.8f),
                new(Pale, 6, 122, 67.5f, 3.4f, 3.1f, 3.8f, 0.75f)],
        Coat = [0xa46f45, 0xd9c3a4, 0x84552f, 0xf0e6d5, 0x2d2320, 0x2d2320, 0x2e1c12],
    };

    /// <summary>Heavier than the doe, with a mane and antlers.</summary>
    public static readonly AnimalShape Stag = Doe with
    {
        Scale = 1.14f,
        Neck = new[,] { { 33f, 86, 15.5f, 0.74f }, { 47, 100f, 13.2f, 0.76f }, { 57, 118.5f, 8.6f, 0.88f } },
        Daubs = [.. Doe.Daubs, new(Mark, 0, 97, 45, 12, 17, 15, 0.7f)],
        Tubes =
        [
            new(Head, new[,] { { 3f, 127, 60, 1.7f }, { 5.5f, 135, 57, 1.5f }, { 13, 148, 49, 1.4f }, { 19.5f, 163, 46, 1.2f },
                { 19, 177, 50, 1.0f }, { 16, 186, 55, 0.3f } }, Horn),
            new(Head, new[,] { { 4f, 130, 59.5f, 1.3f }, { 7, 134, 68, 1.0f }, { 8.5f, 142, 74.5f, 0.2f } }, Horn),
            new(Head, new[,] { { 13f, 148, 49, 1.2f }, { 17, 152, 58, 0.9f }, { 18, 160, 63.5f, 0.2f } }, Horn),
            new(Head, new[,] { { 19.5f, 165, 46.5f, 1.1f }, { 24, 174, 45, 0.8f }, { 25, 184, 46.5f, 0.2f } }, Horn),
        ],
        Coat = [0x8f5c38, 0xc9b294, 0x5f3d28, 0xeadfcc, 0x2a201d, 0x9b8364, 0x2e1c12],
    };

    public static readonly AnimalShape Raccoon = new()
    {
        Trunk = new[,] { { -13, 19.5f, 8, 0.98f }, { -4, 21.5f, 8.8f, 0.96f }, { 6, 19, 7.8f, 0.95f }, { 12, 18, 6, 0.95f } },
        Neck = new[,] { { 12f, 19, 6, 1 }, { 15.5f, 20.5f, 5.6f, 1.05f }, { 18.5f, 21.8f, 5.2f, 1.15f } },
        Head = new[,] { { 19.5f, 22.2f, 5, 1.25f }, { 23.2f, 21.2f, 4.1f, 1.3f }, { 27, 19.3f, 2.1f, 1.1f },
            { 30.3f, 18.4f, 1.3f, 1.05f } },
        Tail = new[,] { { -20, 18.5f, 2.8f, 1 }, { -27, 14.5f, 3.9f, 1 }, { -36, 11, 4.2f, 1 }, { -43, 9.2f, 3.6f, 1 },
            { -48, 9, 1.6f, 1 } },
        Fore = new[,] { { 4.6f, 17, 11, 4.4f }, { 5.2f, 11.5f, 7.5f, 2.8f }, { 4.8f, 3.8f, 10, 1.6f }, { 4.8f, 1.2f, 12.4f, 1.4f },
            { 4.8f, 0.9f, 15, 1 } },
        Hind = new[,] { { 4.8f, 17.5f, -11, 6 }, { 6.6f, 11, -6, 4 }, { 5.4f, 3, -14.5f, 1.9f }, { 5.4f, 1.3f, -9.5f, 1.5f },
            { 5.4f, 1, -6.6f, 1.1f } },
        Lumps = [new(Head, 4.6f, 19.6f, 20.8f, 2.6f, 2.7f, 3.2f)],
        Leaves = [new(EarR, V(4, 24.8f, 19.5f), V(6, 30, 18.8f), V(1, -0.2f, -0.35f), 4.4f, 0.35f, Back, Pale, 0.5f),
            new(Head, V(0.1f, 17.7f, 31), V(2.6f, 18.2f, 26), V(0, 1, 0), 0.3f, 0, Dark, Dark, 0, -0.05f)],
        Eye = (3, 21.5f, 25.2f, 0.8f),
        Daubs = [new(Pale, 0, 19.8f, 25.5f, 7.5f, 4.4f, 5.2f, 0.25f), new(Pale, 3.2f, 23.6f, 24, 3.6f, 1.7f, 3.4f, 0.35f),
            new(Dark, 3.9f, 21, 24.6f, 2.9f, 1.75f, 3.4f, 0.3f), new(Dark, 0, 23, 27.2f, 0.9f, 3.5f, 4, 0.5f),
            new(Dark, 0, 19, 31.4f, 1.2f, 1, 1.3f, 0.3f),
            new(Dark, 0, 15, -26, 9, 9, 1.9f, 0.3f), new(Dark, 0, 12, -32, 9, 9, 1.9f, 0.3f), new(Dark, 0, 10, -38, 9, 9, 1.9f, 0.3f),
                new(Dark, 0, 9, -46.5f, 9, 9, 4, 0.3f),
            new(Dark, 4.8f, 0.5f, 13, 3, 4, 5, 0.4f), new(Dark, 5.4f, 0.5f, -10, 3, 3.6f, 8, 0.4f)],
        Coat = [0x7d756b, 0xa79b8c, 0x5e564e, 0xe5dfd4, 0x2b2726, 0x2b2726, 0x2a1b13],
    };
}

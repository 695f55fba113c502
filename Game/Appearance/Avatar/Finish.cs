/// <summary>Materials of a person. The shader uses the same numbers.</summary>
enum Finish : byte { Skin, Eye, Cloth, Leather, Metal, Hair }

/// <summary>Packs two values of a vertex into one number: its Finish, and the layer in which it is worn.</summary>
static class FinishAndLayer
{
    const int Finishes = 8;

    public static float Of(Finish finish, int layer) => (int)finish + Finishes * (layer + 1);
    public static Finish FinishOf(float number) => (Finish)((int)number % Finishes);
}

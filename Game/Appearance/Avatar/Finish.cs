namespace Game;

/// <summary>What a part of a person is made of; the shader counts them the same way.</summary>
enum Finish : byte { Skin, Eye, Cloth, Leather, Metal, Hair }

/// <summary>Corners carry both in one number: what they are made of, and how far out they are worn.</summary>
static class FinishAndLayer
{
    const int Finishes = 8;

    public static float Of(Finish finish, int layer) => (int)finish + Finishes * (layer + 1);
    public static Finish FinishOf(float number) => (Finish)((int)number % Finishes);
}

/// <summary>
/// Marks a method in which a feature adds its share to the practice game: `[Practice] static void Share(GameState game)`. Tables and texts
/// are there, managers are not: they start with what is made here.
/// </summary>
/// <param name="order">Shares with a lower one come before; those that build on others take a higher one.</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class PracticeAttribute(int order = 0) : Attribute
{
    public int Order => order;
}

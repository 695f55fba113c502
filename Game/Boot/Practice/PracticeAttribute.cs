/// <summary>
/// Marks a method in which a feature sets up its part of the practice game: `[Practice] static void SetUp(GameState game)`. Tables and
/// texts are loaded by then; the managers start later, with the saved game that is created here.
/// </summary>
/// <param name="order">Methods with a lower order run first; those that build on others take a higher one.</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class PracticeAttribute(int order = 0) : Attribute
{
    public int Order => order;
}

/// <summary>A type of clothes, used to decide what covers what. Compared by reference.</summary>
sealed class WearablePriorityType(string name)
{
    public override string ToString() => name;
}

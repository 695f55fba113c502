/// <summary>A kind of clothes, as far as it matters what lies over what; only its identity counts.</summary>
sealed class WearablePriorityType(string name)
{
    public override string ToString() => name;
}

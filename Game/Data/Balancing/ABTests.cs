/// <summary>A version of the game that players in an experiment may be given.</summary>
sealed record ABTest
{
    public string TestID { get; init; } = "";
    public string BucketID { get; init; } = "";
}

sealed class ABTestTable : ABalancingDataTable<ABTest>;

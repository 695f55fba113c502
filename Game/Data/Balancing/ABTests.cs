/// <summary>A variant of the game in an experiment.</summary>
sealed record ABTest
{
    public string TestID { get; init; } = "";
    public string BucketID { get; init; } = "";
}

sealed class ABTestTable : ABalancingDataTable<ABTest>;

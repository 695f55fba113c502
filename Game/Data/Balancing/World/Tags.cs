/// <summary>Says what a thing is. A tag is also all that its parents are.</summary>
sealed record TagDef
{
    public string TagID { get; init; } = "";
    public IReadOnlyList<string> Parents { get; init; } = [];
}

sealed class TagTable() : ABalancingDataTable<TagDef>(row => row.TagID);

/// <summary>The tags that a competition or an event asks for.</summary>
sealed record TagListDef
{
    public string TagListID { get; init; } = "";
    public IReadOnlyList<string> TagIDs { get; init; } = [];
}

sealed class TagListTable() : ABalancingDataTable<TagListDef>(row => row.TagListID);

/// <summary>Puts a tag list into a pool, with what the other riders wear for it.</summary>
sealed record TagListPoolDef
{
    public string TagListPoolID { get; init; } = "";
    public string TagListID { get; init; } = "";
    public string OutfitGroupID { get; init; } = "";
}

sealed class TagListPoolTable : ABalancingDataTable<TagListPoolDef>
{
    internal override IEnumerable<string> RowIDs => Rows.Select(row => row.TagListPoolID).Distinct();

    public List<TagListPoolDef> GetPool(string poolID) => All(row => row.TagListPoolID == poolID);
}

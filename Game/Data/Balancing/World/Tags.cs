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

    /// <summary>Null when there is none.</summary>
    public TagListPool? GetTagListPool(string poolID) => All(row => row.TagListPoolID == poolID) is [_, ..] rows ? new(rows) : null;
}

/// <summary>The tag lists of an event, each with what the other riders wear for it.</summary>
sealed class TagListPool(IReadOnlyList<TagListPoolDef> rows)
{
    public IReadOnlyList<string> TagLists { get; } = [.. rows.Select(row => row.TagListID)];

    public string GetDefaultOutfit() => rows[0].OutfitGroupID;

    /// <summary>For one of these lists.</summary>
    public string GetOutfitGroupIDForTagList(string tagListID) => rows.First(row => row.TagListID == tagListID).OutfitGroupID;
}

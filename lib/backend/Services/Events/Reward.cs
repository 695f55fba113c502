namespace Quorvik.Backend;

/// <summary>The items that an event pays, and the ranks that receive them.</summary>
public sealed class Reward
{
    public List<Item> Items { get; } = [];
    public int? MinRank { get; private set; }
    public int? MaxRank { get; private set; }
    public int? Partition { get; private set; }
    public string? GUID { get; private set; }

    public static Reward? CreateFromDataTree(IReadOnlyDictionary<string, object?>? dataTree)
    {
        if (dataTree == null) return null;
        var reward = new Reward
        {
            MinRank = Number(dataTree, "lb_min_rank"),
            MaxRank = Number(dataTree, "lb_max_rank"),
            Partition = Number(dataTree, "lb_partition"),
            GUID = dataTree.GetValueOrDefault("guid") as string,
        };
        if (dataTree.GetValueOrDefault("items") is List<object?> items)
            foreach (var item in items.OfType<Dictionary<string, object?>>()) reward.AddItem(item);
        return reward;
    }

    public void AddItem(IReadOnlyDictionary<string, object?> dataTree) => Items.Add(Item.CreateFromDataTree(dataTree));

    public Dictionary<string, object?> ToDataTree()
    {
        var tree = new Dictionary<string, object?> { ["items"] = Items.Select(item => item.ToDataTree()).ToList() };
        if (MinRank is { } min) tree["lb_min_rank"] = min;
        if (MaxRank is { } max) tree["lb_max_rank"] = max;
        if (Partition is { } partition) tree["lb_partition"] = partition;
        return tree;
    }

    static int? Number(IReadOnlyDictionary<string, object?> dataTree, string key) =>
        Helpers.TryGetTypedValue(dataTree, key, out int number) ? number : null;

    public sealed record Item(long Type, long Quantity, string? Data)
    {
        public static Item CreateFromDataTree(IReadOnlyDictionary<string, object?> dataTree)
        {
            Helpers.TryGetTypedValue(dataTree, "type", out long type);
            Helpers.TryGetTypedValue(dataTree, "amount", out long quantity);
            return new(type, quantity, dataTree.GetValueOrDefault("data") as string);
        }

        public Dictionary<string, object?> ToDataTree() => new() { ["type"] = Type, ["amount"] = Quantity, ["data"] = Data };
    }
}

/// <summary>All that stands in the valley, sorted by the cells of a grid. "Proto" is a kind of thing.</summary>
sealed class EnvironmentPagingBakedData
{
    const string Prefix = "Valley/Paging/";

    /// <summary>Holds the template of every kind.</summary>
    public string AssetBundleName { get; init; } = "level.environment_paging";
    /// <summary>One for each cell of the grid, in its order.</summary>
    public required InstancedCellHeader[] Cells { get; init; }
    /// <summary>Each kind once for every cell that it stands in.</summary>
    public required int[] ProtoInCellRefs { get; init; }
    /// <summary>All places of the first kind, then those of the next.</summary>
    public required Matrix4x4[] AllMatrices { get; init; }
    /// <summary>The first place of each kind, and one more at the end.</summary>
    public required int[] ProtoMatrixOffsets { get; init; }
    public required string[] ProtoAssetPaths { get; init; }

    public required string[] StaticProtoAssetPaths { get; init; }
    public required PrototypeCategory[] StaticProtoCategories { get; init; }
    public required StaticCellHeader[] StaticCells { get; init; }
    /// <summary>Objects of one kind stand together within a cell and are numbered one after the other.</summary>
    public required int[] StaticInCellRefs { get; init; }
    public required StaticInstanceRecord[] StaticInstances { get; init; }
    /// <summary>Nothing in the valley has baked light.</summary>
    public StaticLightmapEntry[] StaticLightmapEntries { get; init; } = [];
    public required Vector3[] StaticPositions { get; init; }
    public required Quaternion[] StaticRotations { get; init; }
    /// <summary>The first object of each kind.</summary>
    public required int[] StaticProtoInstanceOffsets { get; init; }

    /// <summary>From the open bundle of the valley.</summary>
    public static EnvironmentPagingBakedData Load() => new()
    {
        Cells = Get<InstancedCellHeader[]>(nameof(Cells)),
        ProtoInCellRefs = Get<int[]>(nameof(ProtoInCellRefs)),
        AllMatrices = Get<Matrix4x4[]>(nameof(AllMatrices)),
        ProtoMatrixOffsets = Get<int[]>(nameof(ProtoMatrixOffsets)),
        ProtoAssetPaths = Get<string>(nameof(ProtoAssetPaths)).Split('\n'),
        StaticProtoAssetPaths = Get<string>(nameof(StaticProtoAssetPaths)).Split('\n'),
        StaticProtoCategories = Get<PrototypeCategory[]>(nameof(StaticProtoCategories)),
        StaticCells = Get<StaticCellHeader[]>(nameof(StaticCells)),
        StaticInCellRefs = Get<int[]>(nameof(StaticInCellRefs)),
        StaticInstances = Get<StaticInstanceRecord[]>(nameof(StaticInstances)),
        StaticPositions = Get<Vector3[]>(nameof(StaticPositions)),
        StaticRotations = Get<Quaternion[]>(nameof(StaticRotations)),
        StaticProtoInstanceOffsets = Get<int[]>(nameof(StaticProtoInstanceOffsets)),
    };

    public void Save(BundleWriter into)
    {
        Put(nameof(Cells), Cells);
        Put(nameof(ProtoInCellRefs), ProtoInCellRefs);
        Put(nameof(AllMatrices), AllMatrices);
        Put(nameof(ProtoMatrixOffsets), ProtoMatrixOffsets);
        Put(nameof(ProtoAssetPaths), string.Join('\n', ProtoAssetPaths));
        Put(nameof(StaticProtoAssetPaths), string.Join('\n', StaticProtoAssetPaths));
        Put(nameof(StaticProtoCategories), StaticProtoCategories);
        Put(nameof(StaticCells), StaticCells);
        Put(nameof(StaticInCellRefs), StaticInCellRefs);
        Put(nameof(StaticInstances), StaticInstances);
        Put(nameof(StaticPositions), StaticPositions);
        Put(nameof(StaticRotations), StaticRotations);
        Put(nameof(StaticProtoInstanceOffsets), StaticProtoInstanceOffsets);

        void Put(string name, object part) => into.Add(Prefix + name, part);
    }

    static T Get<T>(string name) where T : class => Bundle.Get<T>(Prefix + name);
}

using Hx.EnvironmentPaging;

namespace Content.Valley;

/// <summary>Numbers all objects so that those of one kind within a cell follow each other, as they are created together.</summary>
sealed class ObjectPages
{
    public ObjectPages(GridConfig grid, IReadOnlyList<(string Template, PrototypeCategory Category, ThingSpot[] Spots)> kinds)
    {
        var (columns, rows) = grid.CellCount;
        Spots = [.. kinds.Index().SelectMany(kind => kind.Item.Spots.Select(spot => (kind.Index, spot)))
            .OrderBy(one => one.Index).ThenBy(one => ThingSorter.CellOf(grid, one.spot))];
        ProtoInstanceOffsets = [.. kinds.Index().Select(kind => Array.FindIndex(Spots, spot => spot.Proto == kind.Index))];
        var byCell = Spots.Index().ToLookup(spot => ThingSorter.CellOf(grid, spot.Item.Spot));
        Cells = new StaticCellHeader[columns * rows];
        var refs = new List<int>();
        for (int cell = 0; cell < Cells.Length; cell++)
        {
            int offset = refs.Count;
            var counts = new int[3];
            foreach (var category in Enum.GetValues<PrototypeCategory>())
                foreach (var (number, (proto, _)) in byCell[cell])
                    if (kinds[proto].Category == category)
                    {
                        refs.Add(number);
                        counts[(int)category]++;
                    }
            Cells[cell] = new(offset, counts[0], counts[1], counts[2]);
        }
        InCellRefs = [.. refs];
    }

    public (int Proto, ThingSpot Spot)[] Spots { get; }
    public int[] ProtoInstanceOffsets { get; }
    public StaticCellHeader[] Cells { get; }
    public int[] InCellRefs { get; }
}

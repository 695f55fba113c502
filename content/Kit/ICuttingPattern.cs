namespace Content;

/// <summary>Says where a surface is cut so that it can lie flat in its texture.</summary>
interface ICuttingPattern
{
    /// <summary>The number of the island a place belongs to.</summary>
    int Island(Vector3 place);

    /// <summary>How many cuts there are inside islands.</summary>
    int Cuts { get; }

    /// <summary>An island is cut where triangles on both sides of a plane lie open to it.</summary>
    (bool Side, bool Open) Cut(int island, int cut, Vector3 place, Vector3 normal);
}

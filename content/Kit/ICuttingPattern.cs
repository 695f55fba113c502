namespace Content;

/// <summary>Defines where a surface is cut so that it can be flattened for its texture.</summary>
interface ICuttingPattern
{
    /// <summary>Returns the number of the island to which a position belongs.</summary>
    int Island(Vector3 place);

    /// <summary>The number of cuts inside islands.</summary>
    int Cuts { get; }

    /// <summary>
    /// Returns on which side of a cut a position is, and whether the cut is open there. The surface is cut between open triangles on
    /// different sides.
    /// </summary>
    (bool Side, bool Open) Cut(int island, int cut, Vector3 place, Vector3 normal);
}

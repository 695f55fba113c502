/// <summary>Will know the places to which animals go, and the ways between them.</summary>
static class DestinationManager
{
    const float SearchRadius = 20;

    /// <summary>The place itself when one can ride from there to a destination nearby, or else the nearest destination.</summary>
    /// <param name="zoneMask">The locations that count.</param>
    public static Vector3 ValidatePositionOnNavmesh(Vector3 worldPosition, uint zoneMask, int maxSearchCount) =>
        NavMesh.Nearest(worldPosition, SearchRadius, uint.MaxValue, out var found) ? found : worldPosition;
}

/// <summary>
/// Contains for each cell of a grid, as one bit, whether a horse can stand there: dry ground without anything taller than grass nearby.
/// </summary>
sealed record OpenGround(byte[] Bits)
{
    public const float Cell = 2, Half = 540;
    public const int Side = (int)(Half * 2 / Cell) + 1;
    /// <summary>The angle between the directions that are tried, in degrees.</summary>
    const float Turn = 22.5f;

    /// <summary>
    /// Checked positions along the view, in metres from the horse: the path ahead, and the way of the camera, which begins behind the horse
    /// and comes to rest on its right.
    /// </summary>
    static readonly Vector3[] s_seen =
        [new(0, 0, 3), new(0, 0, 6), new(0, 0, 9), new(0, 0, -3), new(0, 0, -6), new(1.7f, 0, -3), new(3.4f, 0, -5.7f)];

    public static int Index(float x, float z) =>
        Math.Clamp((int)MathF.Round((z + Half) / Cell), 0, Side - 1) * Side + Math.Clamp((int)MathF.Round((x + Half) / Cell), 0, Side - 1);

    public bool IsOpen(Vector3 place)
    {
        int index = Index(place.X, place.Z);
        return (Bits[index >> 3] >> (index & 7) & 1) != 0;
    }

    /// <summary>Returns the position itself if it is open, or else the nearest open one; null if there is none within the radius.</summary>
    /// <param name="isUsable">Returns whether a position can be reached.</param>
    public Vector3? Nearest(Vector3 place, float radius, Predicate<Vector3> isUsable)
    {
        if (IsOpen(place)) return place;
        var around = new List<Vector3>();
        for (float z = -radius; z <= radius; z += Cell)
            for (float x = -radius; x <= radius; x += Cell)
                if (x * x + z * z <= radius * radius && IsWide(place + new Vector3(x, 0, z))) around.Add(new(x, 0, z));
        around.Sort(static (one, other) => one.LengthSquared().CompareTo(other.LengthSquared()));
        foreach (var step in around)
            if (isUsable(place + step)) return place + step;
        return null;
    }

    bool IsWide(Vector3 place)
    {
        for (int z = -1; z <= 1; z++)
            for (int x = -1; x <= 1; x++)
                if (!IsOpen(place + new Vector3(x, 0, z) * Cell)) return false;
        return true;
    }

    /// <summary>Whether nothing stands beside the camera when a ride begins here with this heading, in degrees.</summary>
    public bool IsSeen(Vector3 place, float heading)
    {
        var way = Angles.Yaw(heading);
        foreach (var seen in s_seen)
            if (seen.Z < 0 && !IsOpen(place + Vector3.Transform(seen, way))) return false;
        return true;
    }

    /// <summary>Among the directions with the clearest view, returns the one nearest to the given heading, in degrees.</summary>
    public float FindView(Vector3 place, float heading)
    {
        var (best, most) = (heading, -1);
        for (float turn = 0; turn <= 180; turn += Turn)
            foreach (float side in (ReadOnlySpan<float>)[1, -1])
            {
                var way = Angles.Yaw(heading + turn * side);
                int open = s_seen.Count(seen => IsOpen(place + Vector3.Transform(seen, way)));
                if (open > most) (best, most) = (heading + turn * side, open);
            }
        return best;
    }
}

namespace Content;

/// <summary>
/// A flattened part of a surface: its triangles, the points that they use, and the flat positions of these points in metres.
/// </summary>
sealed class Island
{
    public required int Id { get; init; }
    public required int[] Points { get; init; }
    public required int[] Triangles { get; init; }
    public Vector2[] Flat { get; set; } = [];

    /// <summary>Returns the index in <see cref="Points"/> of each point.</summary>
    public Dictionary<int, int> Numbers()
    {
        var numbers = new Dictionary<int, int>(Points.Length);
        foreach (int p in Points) numbers[p] = numbers.Count;
        return numbers;
    }
}

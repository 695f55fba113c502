namespace Content;

/// <summary>A piece of surface that lies flat: its triangles, the points they use, and where those lie, in metres.</summary>
sealed class Island
{
    public required int Id { get; init; }
    public required int[] Points { get; init; }
    public required int[] Triangles { get; init; }
    public Vector2[] Flat { get; set; } = [];

    /// <summary>Each point's place in <see cref="Points"/>.</summary>
    public Dictionary<int, int> Numbers()
    {
        var numbers = new Dictionary<int, int>(Points.Length);
        foreach (int p in Points) numbers[p] = numbers.Count;
        return numbers;
    }
}

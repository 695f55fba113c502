namespace Content.Valley;

/// <summary>
/// Contains for each cell of a grid whether a ride can begin there: dry ground without anything taller than grass nearby.
/// </summary>
sealed record OpenGround(bool[] Cells)
{
    public const float Cell = 2, Half = 540;
    public const int Side = (int)(Half * 2 / Cell) + 1;

    public bool this[float x, float z] => Cells[Index(x, z)];

    public static int Index(float x, float z) =>
        Math.Clamp((int)MathF.Round((z + Half) / Cell), 0, Side - 1) * Side + Math.Clamp((int)MathF.Round((x + Half) / Cell), 0, Side - 1);
}

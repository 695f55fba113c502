namespace Engine;

/// <summary>What the layout remembers about a rectangle.</summary>
struct LayoutState
{
    /// <summary>Waits for the next pass; is one of its roots; was reached by it.</summary>
    public bool IsMarked, IsRoot, IsVisited;
    public Rect ToldRect;
    public Transform? Parent;
    public Measure Width, Height;
    public int WidthOf, HeightOf;
}

/// <summary>What an object asks for along one axis; -1 is no opinion.</summary>
readonly record struct Measure(float Min, float Preferred, float Flexible)
{
    public static readonly Measure None = new(-1, -1, -1);

    /// <summary>It takes whatever room it gets.</summary>
    public bool IsNone => Preferred < 0 && Flexible < 0;
    /// <summary>-1 when nobody has an opinion.</summary>
    public float Size => Math.Max(Min, Preferred);
}

namespace Engine;

/// <summary>What the layout stores for each rectangle.</summary>
struct LayoutState
{
    /// <summary>Marked for the next pass.</summary>
    public bool IsMarked;
    /// <summary>A root of the running pass.</summary>
    public bool IsRoot;
    /// <summary>Reached by the running pass.</summary>
    public bool IsVisited;
    public Rect NotifiedRect;
    public Transform? Parent;
    public Measure Width, Height;
    public int WidthOf, HeightOf;
}

/// <summary>The size that an object asks for along one axis; -1 means no preference.</summary>
readonly record struct Measure(float Min, float Preferred, float Flexible)
{
    public static readonly Measure None = new(-1, -1, -1);

    /// <summary>The object takes whatever room it gets.</summary>
    public bool IsNone => Preferred < 0 && Flexible < 0;
    /// <summary>-1 when no component has a preference.</summary>
    public float Size => Math.Max(Min, Preferred);
}

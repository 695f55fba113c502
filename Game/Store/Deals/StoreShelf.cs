/// <summary>The shelves on which all products of the store are shown.</summary>
static class StoreShelf
{
    public const int Columns = 6;
    public const float CardWidth = 272, CardHeight = 302;
    /// <summary>Width of a row of cards.</summary>
    public const float Width = Columns * (CardWidth + 2 * Beside);
    /// <summary>Half of the space between neighbouring cards.</summary>
    public const float Beside = 14;
    /// <summary>The space between a shelf and the cards below it.</summary>
    public const float Below = 46;

    const float BoardHeight = 30, HeadRoom = 12;

    /// <summary>Builds the shelf for a whole row; it belongs to the first card of that row.</summary>
    public static Box BoardOfRow()
    {
        return new("Board", Pin.At(Align.BottomLeft, Width, BoardHeight, -Beside, HeadRoom - BoardHeight)) { Wood() };
    }

    /// <summary>Builds a shelf behind a row of cards, whose lower edges touch it.</summary>
    /// <param name="top">Position of the cards' upper edge, from the top of the parent.</param>
    public static Box Board(float top)
    {
        var place = Pin.Along(Side.Top, BoardHeight) with { Position = new(0, -top - CardHeight + HeadRoom) };
        return new("Board", place) { Wood() };
    }

    static Image Wood()
    {
        var wood = Skin.Surface("shelf");
        wood.TakesPointers = false;
        return wood;
    }
}

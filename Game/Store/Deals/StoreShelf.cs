using Quorvik.UI;

/// <summary>The boards that all goods of the store stand on.</summary>
static class StoreShelf
{
    public const int Columns = 6;
    public const float CardWidth = 272, CardHeight = 302;
    /// <summary>Of a row of cards.</summary>
    public const float Width = Columns * (CardWidth + 2 * Beside);
    /// <summary>Between cards side by side, and between a board and the heads of what stands below it.</summary>
    public const float Beside = 14, Below = 46;

    const float BoardHeight = 30, HeadRoom = 12;

    /// <summary>The board of a whole row, for the card that begins it.</summary>
    public static Box BoardOfRow()
    {
        return new("Board", Pin.At(Align.BottomLeft, Width, BoardHeight, -Beside, HeadRoom - BoardHeight)) { Wood() };
    }

    /// <summary>Lies behind a row of cards, whose lower edges stand on it.</summary>
    /// <param name="top">Of the cards, from the upper edge of what the board is put into.</param>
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

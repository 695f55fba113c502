/// <summary>Will show each offer on a card.</summary>
sealed class OffersScrollGrid : Component
{
    public Box Build() => new("Offers") { this };

    /// <summary>Returns how many there are.</summary>
    public int Init(bool resetSeen) => 0;
}

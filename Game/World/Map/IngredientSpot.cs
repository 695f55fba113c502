/// <summary>A plant that can be gathered from, again and again.</summary>
sealed record IngredientSpot(string Id, string Item, string Location, Vector3 Position, float Heading, float Scale)
{
    /// <summary>All plants of a kind share one sign on the map.</summary>
    public const float FarthestFromMiddle = 40;
}

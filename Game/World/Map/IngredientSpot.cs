/// <summary>A plant that can be gathered repeatedly.</summary>
sealed record IngredientSpot(string Id, string Item, string Location, Vector3 Position, float Heading, float Scale)
{
    /// <summary>All plants of a kind share an indicator at their centre, so none may be farther away from it than this.</summary>
    public const float FarthestFromMiddle = 40;
}

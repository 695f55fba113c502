/// <summary>A plant that can be gathered from, again and again.</summary>
sealed record IngredientSpot(string Id, string Item, string Location, Vector3 Position);

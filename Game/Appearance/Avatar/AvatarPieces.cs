namespace Game;

/// <summary>The whole wardrobe.</summary>
static class AvatarPieces
{
    static Dictionary<string, AvatarPiece>? s_all;

    public static IReadOnlyDictionary<string, AvatarPiece> All => s_all ??= AvatarPiece.Read(Bundle.Get<string>("Rider/Pieces")).ToDictionary(piece => piece.Id);

    /// <summary>Dresses a person in what she has chosen, such as the values of her equipped cosmetics. Ids that nobody knows are left away.</summary>
    public static AvatarLook Dress(IEnumerable<string> cosmetics, AvatarLook? person = null)
    {
        var look = person ?? new();
        foreach (string id in cosmetics)
            if (All.TryGetValue(id, out var piece)) look = piece.On(look);
            else Journal.Write(Severity.Warning, $"The wardrobe has no \"{id}\".");
        return look;
    }

    [AtStart]
    static void Reset() => s_all = null;
}

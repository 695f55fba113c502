using Quorvik.UI;

/// <summary>The star that marks a favourite horse.</summary>
sealed class HorseFavouriteUI : Component, IInformationView<HorseModel>
{
    /// <summary>Hidden for horses that the player doesn't own.</summary>
    public SceneObject? FavouriteGroup { get; init; }
    public IReadOnlyList<SceneObject> IsFavouriteUI { get; init; } = [];
    public IReadOnlyList<SceneObject> IsNotFavouriteUI { get; init; } = [];

    public void Show(HorseModel horse)
    {
        var own = horse as PlayerHorseModel;
        FavouriteGroup?.Active = own != null;
        bool isFavourite = own is { IsFavourite: true };
        foreach (var thing in IsFavouriteUI) thing.Active = isFavourite;
        foreach (var thing in IsNotFavouriteUI) thing.Active = !isFavourite;
    }
}

namespace Content.Valley;

/// <summary>The room where horse and rider are dressed.</summary>
sealed class TackRoomRecipe() : ARecipe("tack-room")
{
    public override void Bake(BundleWriter into)
    {
        into.Add("TackRoom/Patterns", Patterns.Built());
        into.Add("TackRoom/Walls", TackRoomModel.Walls().ToMesh());
        into.Add("TackRoom/Things", TackRoomModel.Things().ToMesh());
        into.Add("TackRoom/Share", TackRoomModel.ForPictures().ToMesh());
        into.Add("TackRoom/View", Backdrops.All().First().Picture);
    }
}

namespace Content.Valley;

/// <summary>Bakes the room where player and horse are dressed, and the places where horses are cared for.</summary>
sealed class TackRoomRecipe() : ARecipe("tack-room")
{
    public override void Bake(BundleWriter into)
    {
        into.Add("TackRoom/Patterns", Patterns.Built());
        into.Add("TackRoom/Walls", TackRoomModel.Walls().ToMesh());
        into.Add("TackRoom/Things", TackRoomModel.Things().ToMesh());
        into.Add("TackRoom/Share", TackRoomModel.ForPictures().ToMesh());
        into.Add("Care/Stall", CareStallModel.Stall().ToMesh());
        into.Add("Care/HayNet", CareStallModel.HayNet().ToMesh());
        into.Add("Care/Mouthful", CareStallModel.Mouthful().ToMesh());
        into.Add("Care/Bucket", CareStallModel.Remedy().ToMesh());
        into.Add("Care/Rail", CareStallModel.Rail().ToMesh());
        DirtModel.Add(into);
        into.Add("TackRoom/View", Backdrops.All().First().Picture);
    }
}

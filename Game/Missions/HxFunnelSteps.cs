/// <summary>The steps of a new player's first hour, as statistics count them.</summary>
static class HxFunnelSteps
{
    public enum FunnelSteps
    {
        None, PointOfInteraction = 9, Corral_Start = 20, GroomHorse = 25, Groom_1, Groom_2, Groom_3,
        Race_Start = 49, Checkpoint_First, Checkpoint_Second, Checkpoint_MidwayPoint, Race_Complete, ExploreStoryButton = 58,
    }
}

/// <summary>The steps of a new player's first hour, as statistics count them.</summary>
static class HxFunnelSteps
{
    public enum FunnelSteps { None, PointOfInteraction = 9, ExploreStoryButton = 58 }
}

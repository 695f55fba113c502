/// <summary>The steps of a new player's first hour, as statistics count them.</summary>
static class HxFunnelSteps
{
    public enum FunnelSteps { None, ExploreStoryButton = 58 }
}

/// <summary>Will show at home what to do next in the story.</summary>
sealed class MainHubMissionUI : Component
{
    public void RefreshUI() { }
}

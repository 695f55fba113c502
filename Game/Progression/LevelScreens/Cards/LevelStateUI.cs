using Quorvik.UI;

/// <summary>
/// Shows different content for reached and future levels. A new level counts as a future one until its level-up screen was shown.
/// </summary>
sealed class PlayerLevelStateUI(SceneObject[] reachedLevelContent, SceneObject[] futureLevelContent) : Component,
    IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level)
    {
        var ladder = LevelLadder.Of<PlayerLevelDef>();
        bool isReached = level.Level <= ladder.Level && !(ladder.IsLevelUpPending && level.Level == ladder.Level);
        foreach (var content in reachedLevelContent) content.Active = isReached;
        foreach (var content in futureLevelContent) content.Active = !isReached;
    }
}

/// <summary>Shows different content for reached and future levels.</summary>
sealed class ClosetLevelStateUI(SceneObject[] previousLevelContent, SceneObject[] futureLevelContent) : Component,
    IInformationView<ClosetLevelDef>
{
    public void Show(ClosetLevelDef level)
    {
        bool isReached = level.Level <= ClosetXPManager.Instance.GetClosetLevel();
        foreach (var content in previousLevelContent) content.Active = isReached;
        foreach (var content in futureLevelContent) content.Active = !isReached;
    }
}

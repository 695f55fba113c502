/// <summary>What is seen of a flag that is still to be taken, and of one that has just been.</summary>
sealed record FlagEffects(SceneObject Checkpoint, SceneObject FinalCheckpoint, SceneObject FlagCollected, SceneObject FinalFlagCollected,
    SceneObject FlagCollectedTrail);

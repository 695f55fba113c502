/// <summary>The effects for checkpoints and for taken flags.</summary>
sealed record FlagEffects(SceneObject Checkpoint, SceneObject FinalCheckpoint, SceneObject FlagCollected, SceneObject FinalFlagCollected,
    SceneObject FlagCollectedTrail);

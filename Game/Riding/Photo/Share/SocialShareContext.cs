/// <summary>What the screen for sharing pictures needs to know of the one that opens it.</summary>
/// <param name="ParentCanvas">Not to be in the picture.</param>
/// <param name="CompletedObjectives">The tasks that the picture has advanced.</param>
sealed record SocialShareContext(
    Canvas? ParentCanvas, PhotoModeManager.Orientation Orientation, IReadOnlyList<PlayerTaskPhotoObjective>? CompletedObjectives = null);

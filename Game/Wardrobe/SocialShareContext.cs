/// <summary>What the screen for sharing pictures needs to know of the one that opens it.</summary>
/// <param name="ParentCanvas">Not to be in the picture.</param>
/// <param name="IsVertical">The picture stands upright.</param>
sealed record SocialShareContext(Canvas ParentCanvas, bool IsVertical);

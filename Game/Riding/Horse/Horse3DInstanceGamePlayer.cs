/// <summary>The one that the player rides.</summary>
sealed class Horse3DInstanceGamePlayer : Horse3DInstanceGame;

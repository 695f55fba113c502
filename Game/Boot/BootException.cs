/// <summary>The game can't start, for a reason that the player should read.</summary>
sealed class BootException(string message) : Exception(message);

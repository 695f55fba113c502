/// <summary>Marks what only helps to build a scene.</summary>
sealed class DestroyObjectAtRuntime : Component;

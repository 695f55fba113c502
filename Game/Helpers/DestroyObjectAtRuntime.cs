/// <summary>Marks objects that are only needed while a scene is edited.</summary>
sealed class DestroyObjectAtRuntime : Component;

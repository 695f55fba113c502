/// <summary>Marks objects that are only needed while a scene is edited. This game doesn't use it.</summary>
sealed class DestroyObjectAtRuntime : Component;

/// <summary>A card of a tab; the number means what the screen makes of it.</summary>
readonly record struct GameModeCardData(int Index, Prefab CardPrefab);

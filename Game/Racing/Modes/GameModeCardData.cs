/// <summary>An entry of a tab. The meaning of the index depends on the screen.</summary>
readonly record struct GameModeCardData(int Index, Prefab CardPrefab);

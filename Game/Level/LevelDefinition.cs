/// <summary>The scenes that make up a level; they stay loaded while the player goes in and out.</summary>
sealed record LevelDefinition(string EnvironmentScene, string MetaScene, string MapScene);

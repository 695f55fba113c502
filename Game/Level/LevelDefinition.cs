/// <summary>The scenes of a level; they stay loaded between rides.</summary>
sealed record LevelDefinition(string EnvironmentScene, string MetaScene, string MapScene);

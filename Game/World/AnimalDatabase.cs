using Quorvik.Core;

/// <summary>Will know all animals.</summary>
sealed class AnimalDatabase;

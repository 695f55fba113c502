using Quorvik.UI;

/// <summary>Hands a part of the game to all views below.</summary>
sealed class GameFeatureComposite : AInformationComposite<GameFeature>;

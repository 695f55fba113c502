using Quorvik.UI;

/// <summary>Hands a part of the game to all views below.</summary>
sealed class GameFeatureComposite : AInformationComposite<GameFeature>;

/// <summary>What a part of the game is called.</summary>
sealed class GameFeatureNameUI(LocaliseTextBase text) : Component, IInformationView<GameFeature>
{
    public void Show(GameFeature feature) => text.Key = BalancingManager.Get<GameFeatureUnlockTable>().Get($"{feature}")?.StringKey ?? "";
}

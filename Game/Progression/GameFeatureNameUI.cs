using Quorvik.UI;

/// <summary>What a part of the game is called.</summary>
sealed class GameFeatureNameUI(LocaliseTextBase text) : Component, IInformationView<GameFeature>
{
    public void Show(GameFeature feature) => text.Key = BalancingManager.Get<GameFeatureUnlockTable>().Get($"{feature}")?.StringKey ?? "";
}

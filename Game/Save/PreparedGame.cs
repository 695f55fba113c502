using Quorvik.Assets;
using Quorvik.Consent;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Localisation;
using Quorvik.QualitySettings;

/// <summary>Makes a saved game by code before the real game starts, which then finds it as if somebody had played it.</summary>
static class PreparedGame
{
    /// <summary>Only where nobody has played yet.</summary>
    public static async Task Make(Action<GameState> prepare)
    {
        var game = new GameState(DefaultSave.Instance);
        if (game.PlayerState.SerialisedVersion != PlayerStateModel.NeverPlayed)
        {
            // It may have been made before anybody was asked.
            if (!DefaultSave.Instance.ContainsKey(AgeGateContext.AGE_INDEX_KEY)) KnownPlayer.Introduce();
            return;
        }
        var tables = new SceneObject("Tables") { new BalancingManager() };
        Scenes.Kept.Add(tables);
        try
        {
            await AssetBundleManager.Initialise();
            await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
            await LocalisationManager.Instance.InitialiseAsync(TextLook.Languages);
            // Whoever has played before has a picture that suits her machine.
            Prefs.Set(QualitySettingsManager.QUALITY_SETTING, Quality.Current);
            GameSaveManager.BeginAnew(game);
            // She has answered all that is only asked once.
            game.RateGame.HasShownRateGame = true;
            Lessons.Learn(game);
            prepare(game);
            KnownPlayer.Introduce();
            // Unless the game was prepared otherwise.
            KnownPlayer.HasLearned = false;
            await DefaultSave.Instance.SaveAsync();
        }
        finally
        {
            tables.Destroy();
            await Loop.NextFrame();
            SimpleSingletons.DestroyAll();
        }
    }
}

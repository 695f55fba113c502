using Quorvik.UI;

/// <summary>Hands a part of the game to all views below.</summary>
sealed class GameFeatureComposite : AInformationComposite<GameFeature>;

/// <summary>What a part of the game is called.</summary>
sealed class GameFeatureTitleUI(LocaliseTextBase text) : Component, IInformationView<GameFeature>
{
    public void Show(GameFeature feature)
    {
        if (BalancingManager.Get<GameFeatureUnlockTable>().Get($"{feature}") is { } unlock) text.Key = unlock.StringKey;
    }
}

/// <summary>The sign of a part of the game.</summary>
sealed class GameFeaturePictureUI(Image picture) : Component, IInformationView<GameFeature>
{
    public void Show(GameFeature feature) => picture.Sprite = Skin.Icon(feature switch
    {
        GameFeature.TimeTrials => "stopwatch",
        GameFeature.Wardrobe => "hanger",
        GameFeature.StoryHub => "book",
        GameFeature.NPCRacing => "flag",
        GameFeature.Charms => "horseshoe",
        GameFeature.DailyMissions => "missions",
        GameFeature.Trading => "friends",
        _ => "unlock",
    });
}

using Quorvik.UI;

/// <summary>Passes a feature to all views below it.</summary>
sealed class GameFeatureComposite : AInformationComposite<GameFeature>;

/// <summary>Shows the name of a feature.</summary>
sealed class GameFeatureTitleUI(LocaliseTextBase text) : Component, IInformationView<GameFeature>
{
    public void Show(GameFeature feature)
    {
        if (BalancingManager.Get<GameFeatureUnlockTable>().Get($"{feature}") is { } unlock) text.Key = unlock.StringKey;
    }
}

/// <summary>Shows the icon of a feature.</summary>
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

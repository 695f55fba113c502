using Quorvik.UI;

/// <summary>Shows an icon for an objective, such as an item, a game mode or a horse.</summary>
sealed class MissionObjectiveIconUI(SpriteAsyncImage picture) : Component, IInformationView<MissionObjective>
{
    public static Box Build(float size) => new("Picture")
    {
        new LayoutElement { Min = new(size), Preferred = new(size) },
        Skin.Surface("disc", "linen"),
        new Box("Icon", Pin.Fill(size * 0.15f))
        {
            new Image { KeepAspect = true, TakesPointers = false }, new SpriteAsyncImage().As(out var picture),
            new MissionObjectiveIconUI(picture),
        },
    };

    public void Show(MissionObjective objective)
    {
        var row = MissionTasksManager.GetObjectiveDef(objective.ObjectiveID);
        string item = row switch
        {
            CollectIngredientsObjective gather => gather.ItemID,
            TradeObjective trade => trade.OutputItemID,
            _ => "",
        };
        if (item.Length > 0 && Inventory.Instance.ItemIconDatabase.GetIcon(item) is { } sprite)
            picture.LoadSprite(sprite, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        else picture.SetSprite(Skin.Icon(IconOf(row)), doFade: false);
    }

    public static string IconOf(AObjective? row) => row switch
    {
        TalkObjective => "chat",
        PointOfInterestObjective place => place.IsSearch ? "search" : "signpost",
        DressUpScoreObjective or CustomDressUpObjective => "rosette",
        TimeTrialScoreObjective => "stopwatch",
        BarrelRacingScoreObjective => "barrel",
        CustomFlagChaseObjective => "flag",
        PlayGameModeObjective => "trophy",
        EarnStarsObjective => "star",
        EarnObjective { EarnType: nameof(CurrencyType.Premium) } or SpendObjective { SpendType: nameof(CurrencyType.Premium) } => "amber",
        EarnObjective { EarnType: PlayerTaskEarnObjective.IMPACT_XP } => "xp-player",
        EarnObjective { EarnType: PlayerTaskEarnObjective.CLOSET_XP } => "xp-closet",
        SpendObjective { SpendType: nameof(EnergyType.GameMode) } => "energy",
        SpendObjective { SpendType: nameof(EnergyType.Scout) } => "coin-clover",
        EarnObjective or SpendObjective => "coin-shoe",
        RescueHorseWithTagsObjective { Action: RescueHorseWithTagsObjective.RequiredAction.Scout } => "tracks",
        RescueHorseWithTagsObjective { Action: RescueHorseWithTagsObjective.RequiredAction.Befriend } => "trust",
        RescueHorseWithTagsObjective { Action: RescueHorseWithTagsObjective.RequiredAction.Rescue } => "stall-care",
        RescueHorseWithTagsObjective => "stall",
        DoActionObjective { Action: DailyAction.RehabTask } => "brush",
        DoActionObjective { Action: DailyAction.BuyCosmetic } => "hanger",
        DoActionObjective => "map",
        PhotoObjective => "camera",
        CollectIngredientsObjective => "bag",
        ImproveTraitObjective => "xp-bond",
        TradeObjective => "friends",
        _ => "missions",
    };
}

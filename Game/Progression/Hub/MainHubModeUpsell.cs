using static HxAnalytics;

/// <summary>A card in the main hub that opens a game mode directly.</summary>
abstract class MainHubModeUpsell : Component
{
    /// <summary>Whether the player has completed the tutorial of this mode.</summary>
    protected abstract bool IsLearned { get; }
    protected abstract string Name { get; }
    protected abstract string Screen { get; }

    string CTA => IsLearned ? Name : $"{Name}_new";

    public static Box Barrels() => Card("hub.barrels", "barrel", new MainHubBarrelRacingUpsell(), new BarrelRacingUpsellBadgeController());
    public static Box Flags() => Card("hub.flags", "flag", new MainHubFlagChaseUpsell(), new FlagChaseUpsellBadgeController());

    public void OnPress()
    {
        HxDeepLinkManager.Instance.PerformDeepLink(Screen);
        Send(CTA, CountType.Click);
    }

    protected abstract void Send(string name, CountType countType);

    protected override void OnCreate() => MainHubScreen.OnMainHubEnter += SendImpression;

    void SendImpression()
    {
        string name = CTA;
        MainHubScreen.Instance?.SendCTAImpression(name, () => Send(name, CountType.Impression));
    }

    static Box Card(string key, string icon, MainHubModeUpsell upsell, ABadgeController badge)
    {
        var card = MainHubScreen.Tile(upsell.Screen, key, icon, badge, upsell.OnPress);
        card.Add(upsell);
        return card;
    }
}

sealed class MainHubBarrelRacingUpsell : MainHubModeUpsell
{
    protected override bool IsLearned => BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted();
    protected override string Name => "barrel_racing_hub";
    protected override string Screen => "BarrelRacingSelectScreen";
    protected override void Send(string name, CountType countType) => CTAEvent.FeatureConsumption.BarrelRacing(name, null, countType);
}

sealed class MainHubFlagChaseUpsell : MainHubModeUpsell
{
    protected override bool IsLearned => FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
    protected override string Name => "flag_chase_hub";
    protected override string Screen => "FlagChaseSelectScreen";
    protected override void Send(string name, CountType countType) => CTAEvent.FeatureConsumption.FlagChase(name, null, countType);
}

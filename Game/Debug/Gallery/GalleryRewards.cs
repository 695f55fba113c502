using Quorvik.Assets;
using Quorvik.UI;
using static RewardItem;
using Group = GroupedRewardScrollGrid.RewardCategory;

/// <summary>Cards for all types of rewards, and prices.</summary>
static class GalleryRewards
{
    /// <summary>Creates the managers that the cards need.</summary>
    public static async Task Load()
    {
        Scenes.Kept.Add(new SceneObject("Managers")
        {
            new BalancingManager(), new Inventory(), new HorseCosmeticManager(), new AvatarCosmeticManager(), new SubscriptionsManager(),
            new HorseVisualSystem(),
        });
        await AssetBundleManager.Initialise();
        await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
        await TagManager.Instance.Initialise(BalancingManager.Instance);
        await HorseCosmeticManager.Instance.LoadCosmeticIconDatabase();
        await AvatarCosmeticManager.Instance.LoadCosmeticIconDatabase();
        var pictures = new AssetBundlePreloadScope("Gallery");
        pictures.AddAssetBundle(ItemIconDatabase.BUNDLE);
        await pictures.LoadAssetBundles();
    }

    public static IEnumerable<Box> All()
    {
        RewardItem[] all =
        [
            new(CurrencyType.Soft, 12_480), new(CurrencyType.Premium, 25, RewardCategory.Bonus),
            new(CurrencyType.Scout, 2, RewardCategory.VIP),
            new(CurrencyType.Soft, 90, RewardCategory.Challenge), new(CurrencyType.Soft, 45, RewardCategory.IVIBonus),
            new(XPType.Impact, 70), new(XPType.Closet, 10), new(XPType.Bond, 300), new(EnergyType.GameMode, 5),
            RefillEnergyReward(EnergyType.Scout),
            new("oats", 12), new("sticker_fox", 1), new("charm_bell", 1), new("recipe_golden_loaf", 1), new("tack_saddle_honey_rare", 1),
            new("worn_first_helmet", 1), new(HorseStallsModel.HorseStallType.Standard),
            new(HorseStallsModel.HorseStallType.StandardSubscriber),
            new() { IsHorse = true, CustomHorseID = "hazel" }, new() { IsSubscription = true },
        ];
        var grid = GroupedRewardScrollGrid.Build(out var grouped);
        GroupedRewardScrollGrid.RewardGroup earned = new(Group.Earned, true), open = new(Group.LocationUnlocked, true);
        earned.Rewards.AddRange([new(new RewardItem(CurrencyType.Soft, 530)), new(new RewardItem(CurrencyType.Premium, 25))]);
        open.Rewards.AddRange([new(GameFeature.Trading), new(3), new("heron_water")]);
        grouped.Init([earned, open]);
        return
        [
            Entry.Of(ScrollLists.Grid(3, all, RewardItemUI.Build, (card, reward) => ((RewardItemUI)card).Show(reward)), 760),
            Entry.Of(grid, 640),
            Entry.Of(PriceButtons(ButtonLook.Plain)),
            Entry.Of(PriceButtons(ButtonLook.Main)),
            Entry.Of(Ui.Label(Utils.StrikethroughText("<img=PremiumCurrency/> 1,200 or $ 4.99"), TextSize.Title)),
        ];
    }

    static Box PriceButtons(int type) => Ui.Buttons(
        Button(type, button => Utils.SetButtonCurrencyCost(button, CurrencyType.Soft, 150)),
        Button(type, button => Utils.SetButtonItemCost(button, "oats", 12, includeCurrentCount: true)),
        Button(type, Utils.SetButtonFreeCost));

    static Box Button(int type, Action<SuperButton> setCost)
    {
        var button = Ui.Button("", static () => { }, "Price", type: type);
        setCost(button.Get<HxButton>()!);
        return button;
    }
}

using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows a reward in one line of small icons and amounts.</summary>
sealed class RewardLineUI(ASmartText line) : Component, IInformationView<RewardItemList>, IInformationView<RewardItem>
{
    public static Box Build(float size, Colour? colour = null)
    {
        var label = Ui.Label("", size, colour: colour);
        label.Add(new RewardLineUI(label.Get<ASmartText>()!));
        return label;
    }

    public void Show(RewardItemList rewards) => line.Text = TextOf(rewards);
    public void Show(RewardItem reward) => line.Text = TextOf(reward);

    public static string TextOf(RewardItemList rewards) => string.Join("   ", rewards.Rewards.Select(TextOf));

    /// <summary>The space doesn't break the line between the icon and its amount.</summary>
    public static string TextOf(RewardItem reward) => $"<img={PictureOf(reward)}/>\u00A0{Utils.GetNumberString(reward.Amount)}";

    /// <summary>Each icon with the name of what it means.</summary>
    public static string NamesOf(RewardItemList rewards) =>
        string.Join("   ", rewards.Rewards.Select(static reward => $"<img={PictureOf(reward)}/> {UnitOf(reward)}"));

    /// <summary>The name of what the amount counts.</summary>
    public static LocalisedValue UnitOf(RewardItem reward) => Words.Of(UnitKeyOf(reward), reward.Amount);

    static string UnitKeyOf(RewardItem reward) => reward switch
    {
        { CurrencyType: CurrencyType.Scout } => "reward.scout_token",
        { CurrencyType: not CurrencyType.None } => HxStringHelpers.GetCurrencyStringKey(reward.CurrencyType),
        { XpType: not RewardItem.XPType.None } => $"reward.xp.{reward.XpType}",
        { EnergyType: not EnergyType.None } => $"energy.{reward.EnergyType}",
        _ when HorseCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID) is { } tack => $"horse_slot.{tack.Slot}",
        _ when AvatarCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID) is { } clothes => clothes.SubcategoryKey,
        _ => $"item.name.{reward.ItemID}",
    };

    public static string PictureOf(RewardItem reward) => reward switch
    {
        { CurrencyType: CurrencyType.Soft } => "coin-shoe",
        { CurrencyType: CurrencyType.Premium } => "amber",
        { CurrencyType: CurrencyType.Scout } => "coin-clover",
        { CurrencyType: CurrencyType.CommunityPoints } => "rosette",
        { XpType: RewardItem.XPType.Impact } => "xp-player",
        { XpType: RewardItem.XPType.Closet } => "xp-closet",
        { XpType: RewardItem.XPType.Bond } => "xp-bond",
        { EnergyType: EnergyType.Scout } => "scout-energy",
        { EnergyType: not EnergyType.None } => "energy",
        { ItemID.Length: > 0 } => BalancingManager.Get<ItemTable>().Get(reward.ItemID)?.Tag switch
        {
            // Cosmetics have no icon for text lines, so a general one is used.
            TagManager.TAG_AVATAR_COSMETIC_ITEM => "hanger",
            TagManager.TAG_HORSE_COSMETIC_ITEM => "saddle",
            _ => $"icon_{reward.ItemID}",
        },
        _ => "gift",
    };
}

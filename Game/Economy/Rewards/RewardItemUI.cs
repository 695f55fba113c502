using Quorvik.Assets;
using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.UI;

using static RewardItem;

/// <summary>The card of a reward. It can lie face down and be turned over.</summary>
sealed partial class RewardItemUI : ScrollGridObject, IInformationView<RewardItem>
{
    Routine? m_delayedFlip;
    HorseCosmeticDef? m_horseCosmetic;
    AvatarCosmeticDef? m_avatarCosmetic;
    RewardItem m_reward = new();
    int m_rewardAmount;

    /// <summary>Passes the reward to the card and to further views on it.</summary>
    public RewardItemComposite RewardComposite { get; } = new();
    /// <summary>The counter that the amount flies to; null for none.</summary>
    public FlyUpManager.FlyUpTypes? FlyUpType { get; private set; }

    /// <summary>False hides the name, for small cards.</summary>
    public bool HasWords { get; set; } = true;
    /// <summary>Whether the unit is shown below the amount; on small cards it would be unreadable.</summary>
    public bool HasUnits
    {
        get;
        set
        {
            field = value;
            m_amountText.FontSize = value ? TextSize.Figure : TextSize.Title;
        }
    } = true;

    public void Show(RewardItem reward)
    {
        (m_reward, m_rewardAmount) = (reward, reward.Amount);
        FlyUpType = null;
        (m_horseCosmetic, m_avatarCosmetic) = (null, null);
        m_tapButton.Clicked = reward.OnClickAction;
        m_tapButton.Owner.Active = reward.OnClickAction != null;
        ShowCategory(reward);
        foreach (var part in m_hiddenAtFirst) part.Active = false;
        foreach (var rarity in m_rarityUIs) rarity.Init(Rarity.Default);
        if (reward.CurrencyType != CurrencyType.None) ShowCurrency(reward.CurrencyType);
        else if (reward.XpType != XPType.None) ShowXP(reward.XpType);
        else if (reward.HorseGachaElement is { } element) ShowHorseGachaElement(element);
        else if (reward.EnergyType != EnergyType.None) ShowEnergy(reward.EnergyType);
        else if (reward.HorseStall is { } stall) ShowStall(stall);
        else if (reward.IsHorse) ShowHorse(reward.CustomHorseID);
        else if (reward.IsSubscription) ShowPicture("membership", "reward.subscription");
        else ShowThing(reward);
    }

    /// <summary>Lets the amount fly to its counter; returns false when there is none.</summary>
    public bool LaunchFlyUps()
    {
        if (FlyUpType is not { } type || FlyUpManager.Instance is not { } flyUps) return false;
        flyUps.ActivateFlyUp(type, m_rewardAmount, m_picture.Transform);
        return true;
    }

    public void ShowItemDetailsOnClick()
    {
        ICosmeticDef? cosmetic = m_horseCosmetic;
        cosmetic ??= m_avatarCosmetic;
        if (cosmetic != null) CosmeticItemDetailsPopup.Launch(cosmetic);
    }

    /// <summary>Puts the card face down.</summary>
    public void TurnDown()
    {
        m_delayedFlip?.Stop();
        m_tweenAnimator.Enabled = true;
        m_tweenAnimator.ResetState();
    }

    public void PlayTweenDelayed(float delay)
    {
        TurnDown();
        m_delayedFlip = Run(async stop =>
        {
            await Loop.Delay(delay, TimeKind.Real, stop);
            UiSounds.Play(UiSounds.CardFlip);
            await m_tweenAnimator.PlayAndWait().WaitAsync(stop);
            m_tweenAnimator.Enabled = false;
        });
    }

    /// <summary>Shows the card face up without animation.</summary>
    public void SkipTween()
    {
        m_delayedFlip?.Stop();
        m_tweenAnimator.Enabled = false;
        (m_back.Alpha, m_reason.Alpha) = (0, 1);
        m_tweenAnimator.Transform.LocalScale = Vector3.One;
    }

    void ShowCategory(RewardItem reward)
    {
        bool isMember = SubscriptionsManager.Instance.IsSubscribed;
        // Members receive the bonus without watching a video, so the card shows the members' label instead.
        var look = reward.Category == RewardCategory.IVIBonus && isMember ? RewardCategory.VIP : reward.Category;
        foreach (var (category, decoration) in m_categoryUIs) decoration.Active = category == look;
        var name = m_categoryUIs[RewardCategory.Bonus].GetBelow<LocaliseSmartText>()!;
        name.SetText(reward.BonusKey.Length > 0 ? reward.BonusKey : KeyOf(RewardCategory.Bonus));
        m_vipLockedState.Active = reward.Category == RewardCategory.VIP && !isMember && !reward.SuppressVIPLockedState;
    }

    void ShowCurrency(CurrencyType currency)
    {
        if (currency == CurrencyType.CommunityPoints)
        {
            ShowPicture(GameManager.GetCurrentGameMode() == GameMode.BarrelRacing ? "rosette-dressed" : "rosette-spirit");
            ShowAmount();
            return;
        }
        (string icon, FlyUpType) = currency switch
        {
            CurrencyType.Soft => ("coin-shoe", FlyUpManager.FlyUpTypes.SC),
            CurrencyType.Premium => ("amber", FlyUpManager.FlyUpTypes.PC),
            CurrencyType.Scout => ("coin-clover", FlyUpManager.FlyUpTypes.ScoutCurrency),
            _ => ("", default(FlyUpManager.FlyUpTypes?)),
        };
        if (icon.Length == 0)
        {
            Log.Error(LogID.UI, "Unsupported currency type in RewardItemUI: {0}", currency);
            return;
        }
        ShowPicture(icon);
        ShowAmount();
    }

    void ShowXP(XPType type)
    {
        (string icon, FlyUpType) = type switch
        {
            XPType.Impact => ("xp-player", FlyUpManager.FlyUpTypes.PlayerXP),
            XPType.Closet => ("xp-closet", FlyUpManager.FlyUpTypes.ClosetXP),
            _ => ("xp-bond", default(FlyUpManager.FlyUpTypes?)),
        };
        ShowPicture(icon);
        ShowAmount();
    }

    void ShowEnergy(EnergyType type)
    {
        if (type == EnergyType.GameMode) FlyUpType = FlyUpManager.FlyUpTypes.GameModeEnergy;
        string icon = type switch { EnergyType.Scout => "scout-energy", EnergyType.GameMode => "energy", _ => "play" };
        if (m_rewardAmount < 1)
        {
            ShowPicture(icon, "core.energy.refill");
            return;
        }
        ShowPicture(icon);
        ShowAmount();
    }

    void ShowStall(HorseStallsModel.HorseStallType stall)
    {
        switch (stall)
        {
            case HorseStallsModel.HorseStallType.Standard:
            case HorseStallsModel.HorseStallType.StandardStory:
                ShowPicture("stall", "reward.stall");
                break;
            case HorseStallsModel.HorseStallType.StandardSubscriber:
                ShowPicture("stall-wide", "reward.stall_members");
                break;
            case HorseStallsModel.HorseStallType.Rehab:
            case HorseStallsModel.HorseStallType.RehabStory:
            case HorseStallsModel.HorseStallType.RehabSubscriber:
                ShowPicture("stall-care", "reward.stall_care");
                break;
            default:
                Log.Error(LogID.UI, "Unsupported horse stall type in RewardItemUI: {0}", stall);
                break;
        }
    }

    /// <summary>Predefined horses are shown with their portrait.</summary>
    void ShowHorse(string? customHorseID)
    {
        var horse = string.IsNullOrEmpty(customHorseID) ? null : CustomHorseManager.Instance.GetCustomHorseModel(customHorseID);
        if (horse == null)
        {
            ShowPicture("horse", "reward.horse");
            return;
        }
        m_portrait.Owner.Active = true;
        m_portrait.Show(horse);
        m_itemText.SetText(Words.Of("reward.horse.named", horse.HorseName));
        m_itemText.Owner.Active = HasWords;
    }

    void ShowHorseGachaElement(IHorseGachaElement element)
    {
        ShowSprite(HorseVisualSystem.Instance.PictureOf(element), "horse");
        m_matOfHorse.Colour = Palette.Get(HorseVisualSystem.Instance.CoatOf(element) == null ? "lakeLight" : "oat");
        m_matOfHorse.Owner.Active = true;
        ShowName($"horse.{element.ElementID}");
    }

    void ShowThing(RewardItem reward)
    {
        var tack = reward.HorseCosmeticDef ?? HorseCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID);
        var clothes = reward.AvatarCosmeticDef ?? AvatarCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID);
        if (tack != null) ShowHorseCosmetic(tack);
        else if (clothes != null) ShowAvatarCosmetic(clothes);
        else if (reward.ItemID.Length > 0) ShowItem(reward.ItemID);
        else Log.Error(LogID.UI, "Unhandled reward UI");
    }

    void ShowHorseCosmetic(HorseCosmeticDef cosmetic)
    {
        m_horseCosmetic = cosmetic;
        m_horseCosmeticComposite.Show(cosmetic);
        ShowSprite(HorseCosmeticManager.Instance.HorseCosmeticIconTextureDatabase?.GetUISprite(cosmetic.CosmeticID), "saddle");
        ShowWorn(cosmetic, Words.Of("cosmetics.name_format", cosmetic.Design, Words.Of($"horse_slot.{cosmetic.Slot}")));
    }

    void ShowAvatarCosmetic(AvatarCosmeticDef cosmetic)
    {
        m_avatarCosmetic = cosmetic;
        m_avatarCosmeticComposite.Show(cosmetic);
        ShowSprite(AvatarCosmeticManager.Instance.AvatarCosmeticIconTextureDatabase?.GetUISprite(cosmetic.CosmeticID), "jacket");
        ShowWorn(cosmetic, Words.Of(cosmetic.Subcategory != AvatarCosmeticSubcategory.None
            ? cosmetic.SubcategoryKey : $"avatar_slot.{cosmetic.Slot}"));
    }

    void ShowWorn(ICosmeticDef cosmetic, LocalisedValue name)
    {
        foreach (var rarity in m_rarityUIs) rarity.Init(cosmetic.Rarity);
        m_itemText.SetText(name);
        m_itemText.Owner.Active = HasWords;
        m_showItemDetailsButton.Active = true;
    }

    void ShowItem(string itemID)
    {
        if (BalancingManager.Get<GachaModifierTable>().GetModifierForItem(itemID) is { } modifier)
        {
            m_gachaIconUI.Show(modifier);
            m_gachaIconUI.Owner.Active = true;
            ShowName($"gacha_modifier.name.{modifier.ModifierID}");
            return;
        }
        if (!BalancingManager.Get<ItemTable>().TryGet(itemID, out var item))
        {
            Log.Error(LogID.UI, "Invalid ItemID passed to RewardItemUI: {0}", itemID);
            return;
        }
        ShowSprite(Inventory.Instance.ItemIconDatabase.GetIcon(itemID), "gift");
        foreach (var rarity in m_rarityUIs) rarity.Init(item.Rarity);
        if (item.ItemLimit > 1) ShowAmount();
        else ShowName($"item.name.{itemID}");
        if (!TagManager.IsTagOfType(item.Tag, TagManager.TAG_TRADE_DEF_ITEM)) return;
        if (BalancingManager.Get<TradeDefTable>().GetTradeDefForItem(itemID) is { } trade) m_tradeDefComposite?.Show(trade);
    }

    void ShowAmount()
    {
        m_amountText.Text = Utils.GetNumberString(m_rewardAmount);
        m_amountText.Owner.Active = true;
        m_unitText.SetText(RewardLineUI.UnitOf(m_reward));
        m_unitText.Owner.Active = HasWords && HasUnits;
    }

    void ShowName(string key)
    {
        m_itemText.Key = key;
        m_itemText.Owner.Active = HasWords;
    }

    void ShowPicture(string icon, string nameKey = "")
    {
        m_picture.SetSprite(Skin.Icon(icon), doFade: false);
        m_picture.Owner.Active = true;
        if (nameKey.Length > 0) ShowName(nameKey);
    }

    /// <summary>Loads the picture; when it is null, the icon is shown instead.</summary>
    void ShowSprite(SpriteResourceField? sprite, string otherwise)
    {
        if (sprite == null)
        {
            ShowPicture(otherwise);
            return;
        }
        m_picture.LoadSprite(sprite, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        m_picture.Owner.Active = true;
    }
}

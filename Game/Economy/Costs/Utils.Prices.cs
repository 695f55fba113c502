using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Formats prices and amounts.</summary>
static partial class Utils
{
    const string NotEnough = "<c=NotEnoughCostText>{0}</c>";

    /// <summary>Formats a whole number in the player's language.</summary>
    public static string GetNumberString(long number) => number.ToString("N0", LocalisationManager.Instance.CultureInfo);

    /// <summary>Formats a progress such as "3 / 8".</summary>
    public static string GetCountString(long have, long all) => GetCountString(GetNumberString(have), GetNumberString(all));
    public static string GetCountString(string have, string all) =>
        LocalisationManager.Instance.TranslateWithParameter("core.count", have, all);

    /// <param name="showRealMoney">Also shows the price of this amount of amber in the store.</param>
    /// <returns>Null when there is no icon.</returns>
    public static string? GetCurrencyCostString(
        CurrencyType currency,
        int cost,
        bool includeIcon = true,
        bool useCantAffordTextColour = true,
        bool showRealMoney = false)
    {
        if (currency == CurrencyType.None)
        {
            Log.Error(LogID.UI, "Invalid currency type sent to Utils.SetButtonCost: None");
            return null;
        }
        if (includeIcon && currency is not (CurrencyType.Soft or CurrencyType.Premium or CurrencyType.Scout))
        {
            Log.Error(LogID.UI, "Unhandled currency type sent to Utils.SetButtonCost: {0}", currency);
            return null;
        }
        string text = Amount(cost, useCantAffordTextColour && GameState.Exists && !Inventory.Instance.CanAfford(currency, cost));
        if (includeIcon) text = $"<img={currency}Currency/> {text}";
        return currency == CurrencyType.Premium && showRealMoney ? AppendPremiumCostSuffix(text, cost) : text;
    }

    public static string AppendPremiumCostSuffix(string text, int premiumAmount) =>
        GetPremiumCostSuffix(premiumAmount) is { } suffix ? $"{text} {suffix}" : text;

    /// <summary>Null until the store has loaded its prices.</summary>
    public static string? GetPremiumCostSuffix(int premiumAmount) =>
        HxRealMoneyCostHelper.Exists && HxRealMoneyCostHelper.Instance.GetLocalisedPrice(premiumAmount) is { } price ? $"({price})" : null;

    /// <param name="includeCurrentCount">Also shows how many the player has.</param>
    public static string? GetItemCostString(string itemID, int cost, bool includeIcon = true, bool useCantAffordTextColour = true,
        bool includeCurrentCount = false)
    {
        if (string.IsNullOrEmpty(itemID))
        {
            Log.Error(LogID.UI, "No ItemID sent to Utils.GetItemCostString");
            return null;
        }
        int count = GameState.Exists ? Inventory.Instance.GetItemCount(itemID) : 0;
        bool isShort = useCantAffordTextColour && count < cost;
        string text = includeCurrentCount ? GetCountString(Amount(count, isShort), GetNumberString(cost)) : Amount(cost, isShort);
        return includeIcon ? $"<img=icon_{itemID}/> {text}" : text;
    }

    /// <returns>Null when the energy has no icon.</returns>
    public static string? GetEnergyCostString(EnergyType energyType, int cost, bool includeIcon = true, bool useCantAffordTextColour = true)
    {
        if (energyType == EnergyType.None)
        {
            Log.Error(LogID.UI, "Invalid energy type sent to Utils.SetButtonCost: None");
            return null;
        }
        if (includeIcon && energyType is not (EnergyType.Scout or EnergyType.GameMode))
        {
            Log.Error(LogID.UI, "Unhandled energy type sent to Utils.SetButtonCost: {0}", energyType);
            return null;
        }
        string text = Amount(cost, useCantAffordTextColour && EnergyManager.Instance.GetEnergyCount(energyType) < cost);
        return includeIcon ? $"<img={energyType}Energy/> {text}" : text;
    }

    public static void SetButtonCurrencyCost(SuperButton? button, CurrencyType currency, int cost, bool includeIcon = true,
        bool useCantAffordTextColour = true, bool showRealMoney = false)
    {
        if (!HasButton(button, nameof(SetButtonCurrencyCost))) return;
        if (!SetCost(button, () => GetCurrencyCostString(currency, cost, includeIcon, useCantAffordTextColour))) return;
        button.NeedsChoice = IsMoney(currency, cost);
        if (currency == CurrencyType.Premium && showRealMoney)
            button.SetContent(new SuperButtonRealCostText(() => GetPremiumCostSuffix(cost) ?? ""));
        // Removed if it isn't needed, because cells of a list are reused for other entries.
        else button.UnsetContent<SuperButtonRealCostText>();
    }

    public static void SetButtonRealMoneyCost(SuperButton? button, string price)
    {
        if (!HasButton(button, nameof(SetButtonRealMoneyCost))) return;
        button.SetContent(new SuperButtonCostText(price));
        button.NeedsChoice = true;
    }

    /// <summary>True for a price in coins or amber. Buttons with such a price are only selected when the player chooses them.</summary>
    public static bool IsMoney(CurrencyType currency, int cost) => cost > 0 && currency is (CurrencyType.Soft or CurrencyType.Premium);

    public static void RemoveButtonCost(SuperButton button)
    {
        button.UnsetContent<SuperButtonCostText>();
        button.UnsetContent<SuperButtonRealCostText>();
        button.NeedsChoice = false;
    }

    public static void SetButtonFreeCost(SuperButton? button)
    {
        if (!HasButton(button, nameof(SetButtonFreeCost))) return;
        button.SetContent(new SuperButtonCostText(static () => Words.Of("core.free")));
        button.NeedsChoice = false;
        // Replaces an earlier price on the same button.
        button.UnsetContent<SuperButtonRealCostText>();
    }

    public static void SetButtonItemCost(SuperButton? button, string itemID, int cost, bool includeIcon = true,
        bool useCantAffordTextColour = true, bool includeCurrentCount = false)
    {
        if (HasButton(button, nameof(SetButtonItemCost)))
            SetCost(button, () => GetItemCostString(itemID, cost, includeIcon, useCantAffordTextColour, includeCurrentCount));
    }

    public static void SetButtonEnergyCost(SuperButton? button, EnergyType energyType, int cost, bool includeIcon = true,
        bool useCantAffordTextColour = true)
    {
        if (HasButton(button, "SetButtonCost"))
            SetCost(button, () => GetEnergyCostString(energyType, cost, includeIcon, useCantAffordTextColour));
    }

    /// <summary>Switches a button between the main look and the plain one. An empty key keeps its text.</summary>
    public static void SetButtonCTAState(SuperButton? button, bool shouldCTA, string ctaLabelKey, string defaultLabelKey)
    {
        if (!HasButton(button, nameof(SetButtonCTAState))) return;
        button.Type = shouldCTA ? ButtonLook.Main : ButtonLook.Plain;
        string key = shouldCTA ? ctaLabelKey : defaultLabelKey;
        if (!string.IsNullOrEmpty(key)) button.SetContent(new SuperButtonLocalisedText(key));
    }

    /// <summary>Returns false when there is no price. On leather buttons the text for "not enough" needs another shade of red.</summary>
    static bool SetCost(SuperButton button, Func<string?> write)
    {
        if (write() == null) return false;
        button.NeedsChoice = false;
        button.SetContent(new SuperButtonCostText(() => button.Type is ButtonLook.Main or ButtonLook.Large
            ? write()!.Replace("=NotEnoughCostText>", "=NotEnoughCostTextOnLeather>") : write()!));
        return true;
    }

    static string Amount(int amount, bool isShort) =>
        isShort ? string.Format(null, NotEnough, GetNumberString(amount)) : GetNumberString(amount);

    static bool HasButton([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] SuperButton? button, string caller)
    {
        if (button) return true;
        Log.Error(LogID.UI, $"Utils.{caller} given null button");
        return false;
    }
}

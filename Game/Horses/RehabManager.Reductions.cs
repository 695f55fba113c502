using Quorvik.Core;
using Quorvik.Core.Logging;
using static HorseRehabModel;

/// <summary>What makes the time in care shorter: coins, a remedy, a game, a video or amber.</summary>
sealed partial class RehabManager
{
    const string Reduction = "RehabTimerReduction";

    /// <summary>The horse that a video is to help; null for none.</summary>
    public HorseRehabStateModel? ReduceTimeIVITarget => m_reduceTimeIVITarget;
    HorseRehabStateModel? m_reduceTimeIVITarget;

    public int GetReduceTimerSCCooldown(HorseRehabStateModel rehabState) => SecondsUntil(rehabState.SCTimerReduceCooldownUntil);
    public int GetReduceTimerItemCooldown(HorseRehabStateModel rehabState) => SecondsUntil(rehabState.ItemTimerReduceCooldownUntil);
    public int GetReduceTimerMinigameCooldown(HorseRehabStateModel rehabState) =>
        SecondsUntil(rehabState.MiniGameTimerReduceCooldownUntil);

    /// <summary>Amber for the rest of the time. The last minutes cost nothing.</summary>
    public int GetPCSkipCost(HorseRehabStateModel rehabState) =>
        (int)MathF.Floor(MathF.Sqrt(GetRehabSecondsRemaining(rehabState) / 60f / 60f) * Settings.SkipCostMultiplier);

    /// <summary>Grows with the number of horses that the player has.</summary>
    public int GetReduceTimerSCCost()
    {
        float horses = PlayerHorseManager.Instance.GetOwnedHorses().Count;
        float cost = MathF.Floor(Settings.ReduceTimerSCCostMultiplier * MathF.Pow(horses, Settings.ReduceTimerSCCostExponent));
        return (int)Math.Min(cost, Settings.ReduceTimerSCCostMax);
    }

    public int GetReduceTimerBySCAmount(HorseRehabStateModel rehabState) =>
        GetSecondsToReduceByPercentage(rehabState, Settings.ReduceTimerSCPercentage);
    public int GetReduceTimerByItemAmount(HorseRehabStateModel rehabState) =>
        GetSecondsToReduceByPercentage(rehabState, Settings.ReduceTimerByItemPercentage);
    public int GetReduceTimerByMinigameAmount(HorseRehabStateModel rehabState) =>
        GetSecondsToReduceByPercentage(rehabState, Settings.ReduceTimerByMinigamePercentage);
    /// <summary>What the next video takes away.</summary>
    public int GetReduceTimerByIVIAmount(HorseRehabStateModel rehabState) => GetSecondsToReduceByPercentage(
        rehabState, BalancingSettings.Instance.IVISettings.GetRehabReductionAmount(rehabState.RehabIVIsWatched));
    /// <summary>Videos that may still help this horse.</summary>
    public int GetRehabIVIsRemaining(HorseRehabStateModel rehabState) =>
        Math.Max(0, BalancingSettings.Instance.IVISettings.MaxRehabIVIWatches - rehabState.RehabIVIsWatched);

    /// <summary>Of the time that she had at first, so that the same care always helps as much.</summary>
    /// <param name="percentage">1 is all of it.</param>
    public int GetSecondsToReduceByPercentage(HorseRehabStateModel rehabState, float percentage)
    {
        int seconds = (int)MathF.Floor(rehabState.OriginalTimerLength * percentage);
        if (seconds < Settings.TimerReductionSecondsMin) return Settings.TimerReductionSecondsMin;
        return Math.Min(seconds, Settings.TimerReductionSecondsMax);
    }

    /// <summary>True when it helped, or she is well already.</summary>
    public bool ReduceTimerWithSC(HorseRehabStateModel rehabState)
    {
        if (IsComplete(rehabState)) return true;
        if (IsTooEarly(GetReduceTimerSCCooldown(rehabState), "SC")) return false;
        var reason = HxAnalytics.QemInfo.ForHorse(Reduction, rehabState.HorseID);
        if (!Utils.TrySpendCurrencyWithErrorPopup(CurrencyType.Soft, GetReduceTimerSCCost(), reason)) return false;
        DecrementTimer(rehabState, GetReduceTimerBySCAmount(rehabState), "SC");
        rehabState.SCTimerReduceCooldownUntil = Now + Settings.ReduceTimerSCCooldown;
        return true;
    }

    /// <summary>True when it helped, or she is well already.</summary>
    public bool ReduceTimerWithItem(HorseRehabStateModel rehabState)
    {
        if (IsTooEarly(GetReduceTimerItemCooldown(rehabState), "items") || !ReduceTimerWithRehabItem(rehabState)) return false;
        rehabState.ItemTimerReduceCooldownUntil = Now + Settings.ReduceTimerItemCooldown;
        return true;
    }

    /// <summary>True when it helped, or she is well already.</summary>
    public bool ReduceTimerFromMinigame(HorseRehabStateModel rehabState)
    {
        if (IsComplete(rehabState)) return true;
        if (IsTooEarly(GetReduceTimerMinigameCooldown(rehabState), "minigame")) return false;
        DecrementTimer(rehabState, GetReduceTimerByMinigameAmount(rehabState), "Groom");
        IncrementGroomCount(rehabState);
        rehabState.MiniGameTimerReduceCooldownUntil = Now + Settings.ReduceTimerMinigameCooldown;
        return true;
    }

    /// <summary>Offers a video that helps her.</summary>
    public void ReduceTimerWithIVI(HorseRehabStateModel rehabState)
    {
        if (GetRehabIVIsRemaining(rehabState) < 1)
        {
            Log.Error(LogID.REHAB, "Attempting to reduce rehab timer with IVI watch when limit reached");
            return;
        }
        m_reduceTimeIVITarget = rehabState;
        IVIManager.LaunchPopup(IVIReward.RehabTimeReduction, rehabState.RehabIVIsWatched, GetRehabSecondsRemaining(rehabState),
            GetReduceTimerByIVIAmount(rehabState));
    }

    /// <summary>The video was watched.</summary>
    public void OnReduceTimeIVI()
    {
        if (m_reduceTimeIVITarget is not { } target)
        {
            Log.Error(LogID.REHAB, "Attempting to reduce rehab timer with no target model");
            return;
        }
        if (!IsComplete(target))
        {
            DecrementTimer(target, GetReduceTimerByIVIAmount(target), IsSubscribed ? "SubIVI" : "IVI");
            target.RehabIVIsWatched++;
        }
        m_reduceTimeIVITarget = null;
    }

    /// <summary>Lets her be well at once, for amber if much time is left.</summary>
    public void SkipTimerWithPC(HorseRehabStateModel rehabState, Action? onSuccessAction)
    {
        int cost = GetPCSkipCost(rehabState);
        if (cost <= 0) Skip();
        else
            // She may get well, or leave, while the player thinks about it: then there is nothing to pay for.
            Utils.TrySpendPCWithPopups(cost, Skip, HxAnalytics.QemInfo.ForHorse(Reduction, rehabState.HorseID),
                canSpend: () => GetHorseRehabState(rehabState.HorseID) == rehabState && !IsComplete(rehabState));

        void Skip()
        {
            SkipTimer(rehabState, "PC");
            onSuccessAction?.Invoke();
        }
    }

    public void SkipTimer(HorseRehabStateModel rehabState, string reason) => DecrementTimer(rehabState, rehabState.RehabLength, reason);

    /// <param name="amount">Seconds; less than none makes it longer.</param>
    public void DecrementTimer(HorseRehabStateModel rehabState, int amount, string reason)
    {
        int length = Math.Max(rehabState.RehabLength - amount, 0);
        var info = HxAnalytics.QemInfo.ForHorse(reason, rehabState.HorseID);
        HxAnalytics.VirtualCurrency(Reduction, info, length - rehabState.RehabLength, length);
        rehabState.RehabLength = length;
    }

    public void IncrementGroomCount(HorseRehabStateModel rehabState) => rehabState.GroomActionCount++;

    /// <summary>Another remedy than the last, of those that the player can make.</summary>
    public void ChooseNextRehabItem(HorseRehabStateModel? rehabState)
    {
        if (rehabState == null)
        {
            Log.Error(LogID.REHAB, "Attempted choose rehab item for horse that wasn't in rehab");
            return;
        }
        var items = TradingManager.Instance.GetItemIDsOfOwnedRehabItemTradeDefs();
        if (items.Count > 1) items.Remove(rehabState.ItemTimerReduceItemID);
        if (items.Count == 0) return;
        rehabState.ItemTimerReduceItemID = items[Chance.Random.Next(items.Count)];
        Log.Info(LogID.REHAB, "Selected rehab item: '{0}' for horseID: {1}", rehabState.ItemTimerReduceItemID, rehabState.HorseID);
    }

    /// <summary>Pays with the remedy that she needs now, and chooses the next.</summary>
    bool ReduceTimerWithRehabItem(HorseRehabStateModel rehabState)
    {
        if (IsComplete(rehabState)) return true;
        var reason = HxAnalytics.QemInfo.ForHorse(Reduction, rehabState.HorseID);
        if (!Utils.TrySpendItemsWithErrorPopup(rehabState.ItemTimerReduceItemID, Settings.ReduceTimerByItemQuantity, reason)) return false;
        DecrementTimer(rehabState, GetReduceTimerByItemAmount(rehabState), "RehabItem");
        ChooseNextRehabItem(rehabState);
        return true;
    }

    static bool IsTooEarly(int cooldown, string what)
    {
        if (cooldown < 1) return false;
        Log.Error(LogID.REHAB, $"Attempting to reduce rehab timer with {what} before the cooldown has finished: {{0}}", $"{cooldown:N0}");
        return true;
    }
}

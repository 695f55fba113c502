/// <summary>The names of currencies and races.</summary>
static class HxStringHelpers
{
    public static string GetCurrencyStringKey(CurrencyType currency) => $"core.currency_name_{(int)currency}";
    public static string GetCurrencyString(CurrencyType currency) => Words.Of(GetCurrencyStringKey(currency));

    /// <returns>Its key, or its translation.</returns>
    public static string GetTimeTrialName(string id, bool translated) => Name($"time_trial.name.{id}", translated);
    public static string GetFlagChaseName(string id, bool translated) => Name($"npc_racing.flag_chase.name.{id}", translated);
    public static string GetBarrelRaceName(string id, bool translated) => Name($"barrel_racing.name.{id}", translated);

    static string Name(string key, bool translated) => translated ? Words.Of(key) : key;
}

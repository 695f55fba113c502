/// <summary>Names of currencies and races.</summary>
static class HxStringHelpers
{
    public static string GetCurrencyStringKey(CurrencyType currency) => $"core.currency_name_{(int)currency}";
    public static string GetCurrencyString(CurrencyType currency) => Words.Of(GetCurrencyStringKey(currency));

    /// <summary>Races are named after their course.</summary>
    /// <returns>The text key or its translation.</returns>
    public static string GetTimeTrialName(string id, bool translated) => GetCourseName(id, translated);
    public static string GetFlagChaseName(string id, bool translated) => GetCourseName(id, translated);
    public static string GetBarrelRaceName(string id, bool translated) =>
        BalancingManager.Get<BarrelRacesTable>().TryGet(id, out var race) ? translated ? Words.Of(race.NameKey) : race.NameKey : "";

    static string GetCourseName(string id, bool translated) => translated ? Words.Of($"course.{id}") : $"course.{id}";
}

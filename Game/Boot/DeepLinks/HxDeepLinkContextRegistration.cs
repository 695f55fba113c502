using System.Globalization;

/// <summary>Registers the screens that a link from outside may open, and the arguments that each accepts.</summary>
static class HxDeepLinkContextRegistration
{
    public static void RegisterAll()
    {
        foreach (string screen in (ReadOnlySpan<string>)["MainHubScreen", "HorseRehabScreen", "ScoutScreen", "DailyMissionsScreen",
            "DressUpCompSelectScreen", "GameModesScreen"])
            HxDeepLinkManager.RegisterContextParser(screen, static _ => null);
        HxDeepLinkManager.RegisterContextParser("StablesScreen", static arguments => new StablesScreen.ContextData(
            long.TryParse(arguments.GetValueOrDefault("horseID"), CultureInfo.InvariantCulture, out long horse) ? horse : -1));
        HxDeepLinkManager.RegisterContextParser("StoreScreen", static arguments => new StoreScreen.ContextData(
            Enum.TryParse(arguments.GetValueOrDefault("tab"), out StoreScreenTab tab) && Enum.IsDefined(tab)
                ? tab : StoreScreenTab.Undefined));
    }
}

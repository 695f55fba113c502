using Quorvik.Core;

/// <summary>What this game tells the libraries about itself.</summary>
static class GameConfigs
{
    [AtStart]
    static void Register()
    {
        ProjectConfig.Instance = new()
        {
            AppName = "Ashgrove Dale",
            AppShortName = "hx",
            BuildVersion = App.Version,
            BuildNumber = "1",
        };
    }
}

/// <summary>The panels of the developers' menu that show the journal.</summary>
static class LogPanels
{
    public static Box Logs() => new("DebugLogs", Pin.Fill());
    public static Box Email() => new("EmailDebugLogs", Pin.Fill());
}

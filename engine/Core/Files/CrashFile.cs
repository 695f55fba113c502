namespace Engine;

/// <summary>Writes a crash report: the exception and the last lines of the journal.</summary>
static class CrashFile
{
    static string FilePath => Path.Combine(App.DataFolder, "crash.txt");

    /// <summary>Also reports exceptions on other threads, which end the program.</summary>
    public static void Watch() => AppDomain.CurrentDomain.UnhandledException += static (_, e) => Write(e.ExceptionObject);

    /// <summary>Returns the message for the player.</summary>
    public static string Write(object error)
    {
        try
        {
            var lines = Journal.Last().Select(line => $"{line.Frame} {line.Severity}: {line.Text}");
            File.WriteAllLines(FilePath, [$"{DateTime.UtcNow:u}, version {App.Version}, {Environment.OSVersion}", $"{error}", "",
                .. App.CrashNotes?.Invoke() ?? [], .. lines]);
            return App.Translate("alert.stopped", "The game had to stop. What happened stands in {0}.", FilePath);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return App.Translate("alert.stopped_unwritten", "The game had to stop: {0}", (error as Exception)?.Message ?? error);
        }
    }
}

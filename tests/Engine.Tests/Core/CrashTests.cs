/*
 * Lets a headless run fail and checks its exit code and the report left in its data folder.
 */
namespace Engine.Tests;

public class CrashTests
{
    [Fact]
    public void A_crash_report_contains_the_error_and_the_last_lines_of_the_log()
    {
        string folder = Directory.CreateTempSubdirectory("hx-test-").FullName;
        int code = App.Run(new("test", "7") { Headless = true, DataFolder = folder }, () =>
        {
            for (int i = 0; i < 150; i++) Journal.Write(Severity.Info, $"line {i};");
            throw new InvalidOperationException("no floor");
        });
        string told = File.ReadAllText(Path.Combine(folder, "crash.txt"));
        Assert.Equal(1, code);
        Assert.Contains("no floor", told);
        Assert.Contains("line 149;", told);
        Assert.DoesNotContain("line 49;", told);
    }
}

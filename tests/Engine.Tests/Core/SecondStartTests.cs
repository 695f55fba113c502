/*
 * Tests that a data folder admits one running game at a time. Claim returns an object to the first
 * start and null to a later one, whose arguments the first reads with TryTake. Disposing the first
 * frees the folder for the next claim.
 */
using System.Diagnostics;

namespace Engine.Tests;

public class SecondStartTests
{
    [Fact]
    public void A_second_start_passes_its_arguments_to_the_first()
    {
        string folder = Directory.CreateTempSubdirectory("hx-test-").FullName, link = folder + "-link";
        Directory.CreateSymbolicLink(link, folder);
        using (var first = SecondStart.Claim(folder, []))
        {
            Assert.NotNull(first);
            // All three spellings lead to one directory, so comparing the path text would miss a
            // second start.
            foreach (string spelling in (string[])[folder, folder + "/", link])
            {
                Assert.Null(SecondStart.Claim(spelling, ["hx://ride", "now"]));
                string? told;
                // The arguments may arrive after Claim has returned, so this polls for up to ten
                // seconds.
                for (var clock = Stopwatch.StartNew(); !first.TryTake(out told) && clock.Elapsed.TotalSeconds < 10;) Thread.Sleep(5);
                Assert.Equal("hx://ride now", told);
            }
        }
        using var next = SecondStart.Claim(folder, []);
        Assert.NotNull(next);
    }

    [Fact]
    public void An_unusable_data_folder_does_not_count_as_a_second_start()
    {
        string folder = Directory.CreateTempSubdirectory("hx-test-").FullName;
        // A link that leads to itself.
        File.CreateSymbolicLink(Path.Combine(folder, "running"), "running");
        Assert.Throws<IOException>(() => SecondStart.Claim(folder, []));
    }
}

/*
 * Blocks one write on purpose and checks that later ones queue up without blocking the caller, and
 * that a newer write replaces a waiting one of the same name.
 */
namespace Engine.Tests;

public class LateFileTests
{
    [Fact]
    public void A_slow_disk_does_not_block_the_game_and_gets_the_latest_version()
    {
        using var game = new TestApp();
        Clock.IsMadeUp = false;
        using ManualResetEventSlim isWriting = new(), isFree = new();
        List<string> written = [];
        LateFiles.Write("slow", () =>
        {
            isWriting.Set();
            isFree.Wait();
            written.Add("slow");
        });
        // From here on the writer is busy, so the writes below have to wait.
        isWriting.Wait();
        for (int i = 1; i <= 3; i++)
        {
            int state = i;
            LateFiles.Write("often", () => written.Add($"state {state}"));
        }
        LateFiles.Write("broken", static () => throw new InvalidOperationException());
        LateFiles.Write("after", () => written.Add("after"));
        Assert.Empty(written);
        isFree.Set();
        LateFiles.Finish();
        Assert.Equal(["slow", "state 3", "after"], written);
    }
}

using Xunit.Abstractions;

public class SummerTests(ITestOutputHelper output)
{
    [Fact]
    public void The_first_chapter_can_be_lived_through() => Assert.True(Summer.Play(null, "m06", output.WriteLine));
}

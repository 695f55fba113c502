using Xunit.Abstractions;

public class JourneyTests(ITestOutputHelper output)
{
    [Fact]
    public void All_journeys_can_be_made() => Assert.True(Journey.PlayAll(Journey.Names, inWindow: false, output.WriteLine));
}

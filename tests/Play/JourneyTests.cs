using Xunit.Abstractions;
using Xunit.Sdk;

[TestCaseOrderer("JourneysAtOnce", "Play")]
public class JourneyTests
{
    public static TheoryData<string> Names => [.. Journey.Names];

    [Theory, MemberData(nameof(Names))]
    public async Task The_journey_succeeds(string name)
    {
        string? fault = await JourneysAtOnce.FaultOf(name);
        Assert.True(fault == null, fault);
    }
}

/// <summary>
/// Plays all journeys of the tests in parallel. xUnit runs the cases of a class one after the other, but first it asks this class for their
/// order.
/// </summary>
public sealed class JourneysAtOnce : ITestCaseOrderer
{
    static Dictionary<string, TaskCompletionSource<string?>> s_faults = [];

    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> testCases) where T : ITestCase
    {
        T[] cases = [.. testCases];
        s_faults = cases.ToDictionary(static one => (string)one.TestMethodArguments[0],
            static _ => new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously));
        Task.Run(static () => Journey.PlayAll(s_faults.Keys, inWindow: false, static (name, fault, _) => s_faults[name].SetResult(fault)));
        return cases;
    }

    /// <summary>Returns a description of the fault, or null.</summary>
    public static Task<string?> FaultOf(string name) => s_faults[name].Task;
}

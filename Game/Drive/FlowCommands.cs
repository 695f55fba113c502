using Quorvik.TreeFlowManager;

/// <summary>What the driver can do with the flow of the game.</summary>
static class FlowCommands
{
    public static void Add()
    {
        Driver.Add("trigger", "trigger NAME", words =>
        {
            string name = words.Word();
            if (!FlowManager.Instance.Trigger(name)) throw new DriverException($"The flow refused \"{name}\".");
        });
        Driver.Add("wait-for", "wait-for NAME [seconds]", async (words, stop) =>
        {
            string name = words.Word();
            double until = Clock.Now + words.NumberOr(30);
            while (FlowManager.Instance.IsTransitioning || !Way().Contains(name))
            {
                if (Clock.Now > until) throw new DriverException($"{name} did not come.");
                await Loop.NextFrame(stop);
            }
            return null;
        });
        Driver.Tell("flow", Way);
    }

    /// <summary>All states that are open, from the root down.</summary>
    static List<string> Way()
    {
        var way = new List<string>();
        for (var state = FlowManager.Instance.ActiveState; state != null; state = state.Parent) way.Insert(0, state.Name);
        return way;
    }
}

using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>A flow that counts how often input was blocked and unblocked.</summary>
sealed class TestFlow : FlowManager
{
    public int InputHolds;

    protected internal override void BeginDisableAllInput() => InputHolds++;
    protected internal override void EndDisableAllInput() => InputHolds--;

    public static TestFlow Start(FlowMachine machine, string initial = "Home", string? bootScreen = null)
    {
        var flow = new TestFlow
        {
            FlowMachine = machine, InitialStates = [new(PlatformUtility.Platform.Everything, initial)], BootLoadingScreen = bootScreen,
        };
        Scenes.Active.Add(new SceneObject("Flow") { flow });
        flow.Settle();
        return flow;
    }

    public void Settle()
    {
        for (int i = 0; IsTransitioning && i < 500; i++) App.Frame();
        Assert.False(IsTransitioning, $"The flow hangs while it is {CurrentTransitionState}.");
    }

    /// <summary>Sends a trigger and waits until the transition is complete.</summary>
    public bool Go(string trigger, object? context = null)
    {
        bool accepted = Trigger(new TriggerCommand(trigger, context));
        Settle();
        return accepted;
    }
}

/// <summary>Records what the flow does with a state; on request, it throws exceptions or sends other triggers.</summary>
sealed class Diary(List<string> lines, string fails = "", bool takesTime = false) : FlowStateBehaviour
{
    /// <summary>The step at which another trigger is sent, and that trigger.</summary>
    public (string When, string Trigger)? Interrupts { get; init; }

    public override Task OnPush(FlowContext context) => Write("push", context);
    public override Task OnEnter(FlowContext context) => Write("enter", context);
    public override Task OnExit(FlowContext context) => Write("exit", context);
    public override Task OnPop(FlowContext context) => Write("pop", context);
    public override Task OnTriggerToSelf(FlowContext context) => Write("self", context);

    async Task Write(string what, FlowContext context)
    {
        if (takesTime) await Loop.NextFrame();
        string data = what is "push" && context.HaveUserData ? $"({context.UserDataOrNull<object>()})" : "";
        lines.Add($"{what} {Owner.Name}{data}");
        if (Interrupts is var (when, trigger) && when == what) throw new InterruptFlowException(trigger, $"from {Owner.Name}");
        if (fails == what) throw new InvalidOperationException($"{Owner.Name} cannot {what}.");
    }
}

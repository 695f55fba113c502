using Quorvik.TreeFlowManager;

/// <summary>Lets the key that opens a menu from the ride close it again.</summary>
static class ClosingKey
{
    const double LongestTransition = 10;

    /// <summary>Waits for the menu that this action opens, and listens to the key until the ride continues.</summary>
    public static async Task Watch(HxInputAction opener)
    {
        if (!HxPlayerInput.Instance.TryGetInputAction(opener, out var action)) return;
        // A gamepad's direction buttons select something in the menu.
        var key = new InputAction("CloseMenu",
            [.. action.Bindings.Where(static binding => binding.StartsWith("key/", StringComparison.Ordinal))]);
        double end = Clock.Now + LongestTransition;
        await Loop.Until(() => HxWindow.Focused is { } focused and not GameScreen && !FlowManager.Instance.IsTransitioning
            || Clock.Now > end);
        if (HxWindow.Focused is not { } menu || menu is GameScreen) return;
        var map = new InputMap(nameof(ClosingKey), key);
        Engine.Input.Add(map);
        await Loop.NextFrame();
        // The player may still hold the key that has opened the menu.
        await Loop.Until(() => !key.IsHeld);
        while (menu && map.On)
        {
            await Loop.NextFrame();
            if (FlowManager.Instance.IsTransitioning) continue;
            if (HxWindow.Focused is GameScreen or MainHubScreen) map.On = false;
            else if (key.Pressed && HxWindow.Focused == menu) BackButton.Press();
        }
        map.On = false;
    }
}

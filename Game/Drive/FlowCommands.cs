using Quorvik.Cheat;
using Quorvik.StandIns;
using Quorvik.TreeFlowManager;

/// <summary>Driver commands for screens and transitions.</summary>
static class FlowCommands
{
    public static void Add()
    {
        Driver.Add("trigger", "trigger NAME", words =>
        {
            string name = words.Word();
            if (!FlowManager.Instance.Trigger(name)) throw new DriverException($"The flow refused \"{name}\".");
        });
        (BasicCommands.IsThere, BasicCommands.IsCovered, BasicCommands.Doing) = (IsThere, IsCovered, DescribeFlow);
        Driver.AddState("flow", ActivePath);
        Driver.AddState("windows", Windows);
        Driver.AddState("texts", VisibleTexts.All);
        Driver.AddState("developerMenu", static () => !CheatSystemScreen.Exists ? null : new
        {
            open = CheatSystemScreen.Instance.IsOn, path = CheatSystemScreen.Instance.Path, output = CheatSystemScreen.Instance.Output,
            freeCamera = HxCheats.Instance.FreeCam?.Position is { } at ? (float[])[at.X, at.Y, at.Z] : null,
        });
        TourCommands.Add();
    }

    /// <summary>
    /// Messages are found during a transition too; everything else only counts when the transition has ended. A window that has opened by
    /// itself counts as soon as it takes presses.
    /// </summary>
    static bool IsThere(string name)
    {
        if (UIInput.IgnoresEarlyPresses) return false;
        if (name == "SystemSheet") return SystemSheet.Current != null;
        if (SystemPage.Open.Contains(name)) return true;
        if (name == "Message") return GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy;
        if (!FlowManager.Exists) return Scenes.Find(name) != null;
        return !FlowManager.Instance.IsTransitioning
            && (ActivePath().Contains(name) || Windows().Contains(name) || Scenes.Find(name) != null);
    }

    /// <summary>The menu frame around the screens doesn't count as covered.</summary>
    static bool IsCovered(string name) => !DeveloperMenu().Contains(name) &&
        HxWindow.TopWindow is { } top && top.Owner.Name != name && name != "MenuFrameOverlay" && Windows().Contains(name);

    static string DescribeFlow()
    {
        if (!FlowManager.Exists) return "; there is no flow";
        var flow = FlowManager.Instance;
        return flow.IsTransitioning
            ? $"; the flow is still at {flow.CurrentTransitionState}, under {flow.ActiveLoadingScreen ?? "no loading screen"}"
            : $"; the flow rests at {string.Join('/', ActivePath())}";
    }

    /// <summary>The names of all active flow states, from the root down.</summary>
    static List<string> ActivePath()
    {
        var way = new List<string>();
        var last = FlowManager.Exists ? FlowManager.Instance.ActiveState : null;
        for (var state = last; state != null; state = state.Parent) way.Insert(0, state.Name);
        return way;
    }

    /// <summary>All visible windows, the topmost last.</summary>
    static List<string> Windows()
    {
        var windows = HxWindow.Open.Where(window => window.Canvas.IsOn).Select(window => window.Owner.Name).ToList();
        if (GenericMessagePopup.Exists && GenericMessagePopup.Instance.PopupIsBusy) windows.Add("Message");
        windows.AddRange(DeveloperMenu());
        windows.AddRange(SystemPage.Open);
        if (SystemSheet.Current != null) windows.Add("SystemSheet");
        return windows;
    }

    /// <summary>The developer menu and its current page, while it is open.</summary>
    static IEnumerable<string> DeveloperMenu()
    {
        if (!CheatSystemScreen.Exists || !CheatSystemScreen.Instance.IsOn) yield break;
        yield return nameof(HxCheatsMenu);
        yield return nameof(CheatSystemScreen);
        if (CheatSystemScreen.Instance.ShownScreen is not { } page) yield break;
        yield return nameof(CustomCheatScreen);
        yield return page.Owner.Name;
    }
}

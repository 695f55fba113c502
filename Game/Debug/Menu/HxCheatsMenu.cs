using Quorvik.Cheat;
using Quorvik.Core;

/// <summary>Adapts the developer menu to the game: while it is open, the game receives no input.</summary>
sealed class HxCheatsMenu(SceneObject debugLogsUI, SceneObject emailDebugLogsUI) : SceneSingleton<HxCheatsMenu>
{
    public static SceneObject Build()
    {
        var menu = CheatMenuLook.Build(LogPanels.Logs(), LogPanels.Email());
        var screen = menu.Get<CheatSystemScreen>()!;
        foreach (var page in CheatPages.All()) screen.Add(page);
        screen.Cheats.AddRange(CheatPages.Cheats());
        return menu;
    }

    public bool ShowsDebugLogs => debugLogsUI.Active;
    public bool ShowsEmailDebugLogs => emailDebugLogsUI.Active;

    public void EnableDebugLogsUI(bool enable)
    {
        debugLogsUI.Active = enable;
        if (enable) emailDebugLogsUI.Active = false;
    }

    public void EnableEmailDebugLogsUI(bool enable)
    {
        emailDebugLogsUI.Active = enable;
        if (enable) debugLogsUI.Active = false;
    }

    public void OnCheatScreenHidden() => debugLogsUI.Active = emailDebugLogsUI.Active = false;

    protected override void OnCreate()
    {
        base.OnCreate();
        OnCheatScreenHidden();
        Owner.Get<CheatSystemScreen>()!.OnCheatScreenHidden += OnCheatScreenHidden;
    }

    protected override void OnEnable()
    {
        WhileOn(UIInput.Lift());
        WhileOn(Focus.Within(Owner));
        WhileOn(BackButton.Hold(Owner.Get<CheatSystemScreen>()!.Up, beforeMessages: true));
        if (!HxPlayerInput.Exists) return;
        // Includes disabled action maps, because a ride that starts meanwhile enables them.
        foreach (var (id, map) in HxPlayerInput.Instance.ActionMaps)
            if (id != HxInputActionMap.Android_Back) WhileOn(map.Hold());
        BackButton.Listen();
    }
}

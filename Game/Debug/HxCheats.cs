using Quorvik.Cheat;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Opens the developer menu when the program was started with `--developer`.</summary>
sealed class HxCheats : SceneSingleton<HxCheats>, ISingletonInitialiser<EnergyManager>
{
    CheatSystemScreen? m_menu;
    DebugFreeCam? m_freeCam;

    public Prefab CheatMenuTemplate { get; init; } = Prefab.Of(HxCheatsMenu.Build);

    public Prefab FreeCamTemplate { get; init; } = Prefab.Of(DebugFreeCam.Build);

    /// <summary>Null while the free camera is off.</summary>
    public DebugFreeCam? FreeCam => m_freeCam ? m_freeCam : null;

    /// <summary>Starts at the camera of the ride, and ends with the ride at the latest.</summary>
    public void EnableFreeCam(bool enable)
    {
        if (!enable) FreeCam?.Owner.Destroy();
        else if (FreeCam == null) m_freeCam = FreeCamTemplate.Spawn(Transform).Get<DebugFreeCam>();
    }

    public Task<bool> Initialise(EnergyManager energy)
    {
        Log.Info(LogID.BOOT, "Initialise HxCheats finished");
        return Task.FromResult(true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!FlowMessages.IsDeveloperRun) return;
        Owner.Add(new CheatSystemControl(ToggleMenu)
        {
            ToggleMenuInputAction = new("ToggleMenu", $"key/{MenuKey}", "pad/left-shoulder+pad/right-shoulder+pad/start"),
        });
    }

    /// <summary>Players can't assign this key to another action.</summary>
    public const Key MenuKey = Key.F1;

    /// <summary>Builds the menu when it is first opened.</summary>
    void ToggleMenu()
    {
        // At the very start of the game, the graphics of the interface aren't loaded yet.
        if (Skin.IconNames.Count == 0) return;
        if (!m_menu) m_menu = CheatMenuTemplate.Spawn(Transform).Get<CheatSystemScreen>()!;
        m_menu.Toggle();
    }
}

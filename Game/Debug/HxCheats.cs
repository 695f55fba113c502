using Quorvik.Cheat;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Opens the developers' menu, in a run that was started with `--developer`; otherwise there is none.</summary>
sealed class HxCheats : SceneSingleton<HxCheats>, ISingletonInitialiser<EnergyManager>
{
    CheatSystemScreen? m_menu;
    DebugFreeCam? m_freeCam;

    public Prefab CheatMenuTemplate { get; init; } = Prefab.Of(HxCheatsMenu.Build);

    public Prefab FreeCamTemplate { get; init; } = Prefab.Of(DebugFreeCam.Build);

    /// <summary>Null while nobody flies.</summary>
    public DebugFreeCam? FreeCam => m_freeCam ? m_freeCam : null;

    /// <summary>Starts at the eye of the ride, and ends by itself with that.</summary>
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

    /// <summary>No player may ride with it.</summary>
    public const Key MenuKey = Key.F1;

    /// <summary>The menu is built when it is first asked for.</summary>
    void ToggleMenu()
    {
        // Right after the start there is nothing yet to draw it with.
        if (Skin.IconNames.Count == 0) return;
        if (!m_menu) m_menu = CheatMenuTemplate.Spawn(Transform).Get<CheatSystemScreen>()!;
        m_menu.Toggle();
    }
}

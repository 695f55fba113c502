using Quorvik.TreeFlowManager;

/// <summary>The old map of wild horses, with the whole valley on one page. No button opens it any more.</summary>
sealed class ScoutScreenOld : HxWindow
{
    const float MapSize = 780, PanelWidth = 500, ListWidth = 380, ListHeight = 200;

    readonly ScoutSessionUI m_scoutSessionUI = new();
    ScoutScreenMapUI m_map = null!;

    [Scene("ScoutScreenOld")]
    static void Build(Scene scene)
    {
        var screen = new ScoutScreenOld { MusicType = AudioManager.MusicTypes.Scouting,
            AmbienceType = AudioManager.AmbienceTypes.MenusScoutMap };
        scene.AddPage(screen, "scouting.map", Ui.Page(
        [
            new Box("Both")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                new Box("Scouting")
                {
                    new LayoutElement { Min = new(PanelWidth, MapSize) }, screen.m_scoutSessionUI, screen.m_scoutSessionUI.Build(),
                },
                ScoutScreenMapUI.Build(MapSize, out screen.m_map),
                new Box("Out")
                {
                    new LayoutElement { Min = new(ListWidth, -1) }, new Column { Spacing = Gap.Wide, Alignment = Align.Centre },
                    new Box("List")
                    {
                        new LayoutElement { Min = new(ListWidth, ListHeight), Flexible = Vector2.Zero },
                        screen.m_scoutSessionUI.BuildList(),
                    },
                    Ui.Button(Words.Of("scouting.ride"), RideOnClick, "Ride out", "horseshoe", ButtonLook.Large),
                },
            },
        ]));
    }

    /// <summary>Opens the new map instead.</summary>
    public static void Launch() => FlowManager.Instance.ReliableTrigger("ScoutScreen");

    public static void RideOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);

    public void RefreshUI()
    {
        m_scoutSessionUI.RefreshUI();
        m_map.Refresh();
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        m_scoutSessionUI.Init(null);
        m_map.Init(m_scoutSessionUI);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        // Only now is the size of the page known.
        await Loop.NextFrame(DestroyToken);
        RefreshUI();
    }

    protected override Task OnHide(FlowContext context)
    {
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        return base.OnHide(context);
    }
}

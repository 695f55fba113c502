using Quorvik.UI;

/// <summary>Shows values of the horse in a panel during a ride; removed with the ride.</summary>
sealed class HorseReadouts : Component
{
    public static Box Build()
    {
        var horse = MountHorseManager.Instance!.PlayerHorse.HorseController!;
        var panel = FloatingPanel.Build("Horse",
            Row("Ground", text => new DebugHorseGroundState(horse, text)),
            Row("Speed", text => new DebugHorseSpeed(horse, text)),
            Row("Sliding speed", text => new DebugHorseSlidingSpeed(horse, text)),
            Row("Stamina change", text => new DebugHorseStaminaChange(horse, text)));
        // Placed where it doesn't cover the HUD.
        panel.Transform.Pin = panel.Transform.Pin with { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Pivot = new(1, 0.5f) };
        return new("Horse readouts") { new Canvas { Layer = WindowLayers.Developer - 1 }, new HorseReadouts(), panel };
    }

    protected override void OnEnable()
    {
        GameManager.OnGameplayExited += Owner.Destroy;
        GameManager.OnReloadGameplay += Owner.Destroy;
    }

    protected override void OnDisable()
    {
        GameManager.OnGameplayExited -= Owner.Destroy;
        GameManager.OnReloadGameplay -= Owner.Destroy;
    }

    static Box Row(string name, Func<ASmartText, Component> readout)
    {
        var value = Ui.Label("", place: Align.Right, colour: Palette.Cream);
        value.Add(new LayoutElement { Flexible = new(1, -1) });
        value.Add(readout(value.Get<ASmartText>()!));
        return new(name) { new Row { Spacing = Gap.Tight }, Ui.Text(name, TextSize.Label, Align.Left, Palette.CreamSoft), value };
    }
}

using Quorvik.UI;

/// <summary>Shows how many flags are left at a checkpoint; the last checkpoint is marked as the finish.</summary>
sealed class FlagChaseFlagsRemainingUI : Component
{
    const string FLAG_COUNT_STRING = "npc.racing.flag_chase.hud.flags_remaining",
        FINAL_CHECKPOINT_STRING = "npc.racing.flag_chase.finish_line";
    const int FewFlags = 2;

    FlagCheckpoint? m_checkpoint;

    public required LocaliseSmartText RemainingText { get; init; }
    /// <summary>Only visible at the next checkpoint.</summary>
    public required SceneObject FlagRemainingObject { get; init; }
    public SceneObject? FinalCheckpointObject { get; init; }
    public required IReadOnlyList<MasterColourUIGraphic> ColorGraphics { get; init; }
    public string DefaultColor { get; init; } = "cream";
    public string FinalAlertColor { get; init; } = "carrot";

    static FlagChaseToyManager? Race => GameplaySystemsManager.GetSystem<FlagChaseToyManager>();

    /// <summary>A small label that is attached to a checkpoint.</summary>
    public static Box Build(out FlagChaseFlagsRemainingUI counter)
    {
        var text = Ui.Label(Words.Of(FLAG_COUNT_STRING, 5), TextSize.Small, colour: Palette.Cream);
        var tint = new MasterColourUIGraphic("cream");
        text.Add(tint);
        var icon = new Box("Icon", Pin.At(Align.Centre, 22, 22)) { Skin.Picture(Skin.LineIcon("flag"), Palette.BrassLight) };
        var finish = new Box("Finish", Pin.At(Align.Centre, 22, 22), active: false)
        {
            Skin.Picture(Skin.LineIcon("finish"), Palette.BrassLight),
        };
        var plate = new Box("Flags left")
        {
            new Row { Padding = new(Gap.Tight, 0), Spacing = Gap.Hair, Alignment = Align.Centre }, Skin.Surface("chip"), icon, finish, text,
        };
        counter = new()
        {
            RemainingText = text.Get<LocaliseSmartText>()!, FlagRemainingObject = plate, FinalCheckpointObject = finish,
            ColorGraphics = [tint],
        };
        return new("Counter") { new SizeFitter(), new Row(), counter, plate };
    }

    public void Setup(FlagCheckpoint checkpoint)
    {
        Remove();
        m_checkpoint = checkpoint;
        if (IsOn) Listen();
        Refresh(checkpoint);
    }

    public void Remove()
    {
        StopListening();
        m_checkpoint = null;
    }

    public void UpdateRemainingFlags(int count)
    {
        bool isLast = m_checkpoint == Race?.CurrentRaceCourse?.FinalFlag;
        FinalCheckpointObject?.Active = isLast;
        if (isLast) RemainingText.SetText(Words.Of(FINAL_CHECKPOINT_STRING));
        else RemainingText.SetText(Words.Of(FLAG_COUNT_STRING, count));
        UpdateColors(count);
    }

    /// <summary>The warning colour is only used for the next checkpoint.</summary>
    public void UpdateColors(int remaining)
    {
        bool warns = remaining < FewFlags && m_checkpoint != Race?.CurrentRaceCourse?.FinalFlag
            && m_checkpoint == Race?.PlayerRaceAgent?.TargetCheckpoint;
        foreach (var graphic in ColorGraphics) graphic.SetColour(warns ? FinalAlertColor : DefaultColor, graphic.DefaultAlpha);
    }

    /// <summary>
    /// Subscribes to events only while it is visible, because some checkpoints are never shown and would not be unsubscribed after the
    /// race.
    /// </summary>
    protected override void OnEnable()
    {
        if (m_checkpoint is not { } checkpoint) return;
        Listen();
        Refresh(checkpoint);
    }

    protected override void OnDisable() => StopListening();

    void Listen()
    {
        StopListening();
        FlagChaseRaceAgentPlayer.OnCheckpointReached += OnCheckpointReached;
        m_checkpoint!.OnFlagObtained += UpdateRemainingFlags;
    }

    void StopListening()
    {
        FlagChaseRaceAgentPlayer.OnCheckpointReached -= OnCheckpointReached;
        m_checkpoint?.OnFlagObtained -= UpdateRemainingFlags;
    }

    void Refresh(FlagCheckpoint checkpoint)
    {
        OnCheckpointReached(checkpoint, Race?.PlayerRaceAgent?.TargetCheckpoint);
        UpdateRemainingFlags(checkpoint.RemainingFlags);
    }

    void OnCheckpointReached(FlagCheckpoint collected, FlagCheckpoint? next)
    {
        FlagRemainingObject.Active = next == m_checkpoint;
        if (m_checkpoint != null) UpdateColors(m_checkpoint.RemainingFlags);
    }
}

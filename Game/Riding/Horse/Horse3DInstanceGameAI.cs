using Quorvik.Core.Logging;

/// <summary>A horse of the level that nobody rides.</summary>
sealed class Horse3DInstanceGameAI : Horse3DInstanceGame, IGameplaySystemEntity, ILevelContent
{
    public AIGameHorseController? AIController { get; set; }
    /// <summary>The wild horse that it is; set by who brings it.</summary>
    public ScoutingSessionModel.ScoutedHorse? ScoutedHorseModel { get; set; }
    public ProximityVisibilityState VisibilityState { get; private set; }
    /// <summary>Nobody has seen it yet.</summary>
    public bool IsPositionUncertain => ScoutedHorseModel?.State == ScoutingSessionModel.ScoutedHorseState.Undiscovered;

    public bool IsReady => ScoutedHorseModel == null || Initialised;

    public void OnVisibilityStateChanged(ProximityVisibilityState state) => VisibilityState = state;

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }

    void IGameplaySystemEntity.SystemInit(IGameModeContext? gameModeContext) { }
    void IGameplaySystemEntity.OnLevelFinishedLoading() { }
    void IGameplaySystemEntity.OnSystemUpdate() { }

    /// <summary>What goes wrong in one mind must not stop the others.</summary>
    public void OnSystemFixedUpdate()
    {
        try { AIController?.OnSystemFixedUpdate(); }
        catch (Exception error) { Log.Exception(LogID.HORSE_AI, "{0}", error); }
    }

    public void OnSystemLateUpdate()
    {
        if (ScoutedHorseModel != null) ScoutingManager.Instance.UpdateHorseMiniMapPosition(ScoutedHorseModel, Transform.Position);
    }
}

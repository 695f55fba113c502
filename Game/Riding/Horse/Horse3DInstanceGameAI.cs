using Hx.AI;
using Quorvik.Core.Logging;

/// <summary>A horse in the valley that is controlled by the game.</summary>
sealed class Horse3DInstanceGameAI : Horse3DInstanceGame, IGameplaySystemEntity, ILevelContent
{
    public AIGameHorseController? AIController { get; set; }
    /// <summary>The record, if it is a wild horse from scouting.</summary>
    public ScoutingSessionModel.ScoutedHorse? ScoutedHorseModel { get; set; }
    public ProximityVisibilityState VisibilityState { get; private set; }
    /// <summary>Whether the horse hasn't been found yet.</summary>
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

    /// <summary>An error in one horse must not affect the others.</summary>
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

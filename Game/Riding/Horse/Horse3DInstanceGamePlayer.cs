/// <summary>The one that the player rides.</summary>
sealed class Horse3DInstanceGamePlayer : Horse3DInstanceGame, IMapTransformProximityTarget, ILevelContent
{
    public SceneObject? PhoneTextConversationCamera { get; init; }
    public SceneObject? TimeTrialVFX { private get; init; }
    public SceneObject? AnimalInteractionVFX { private get; init; }
    public PlayerFocusCamera? FocusCamera { get; init; }
    public MapIndicatorType IndicatorType => MapIndicatorType.Player;
    public bool IsReady => Initialised;

    public void ToggleTimeTrialVFX(bool state) => TimeTrialVFX?.Active = state;
    public void PlayAnimalInteractionVFX() => AnimalInteractionVFX?.Active = true;
    public void DeregisterProximityObject()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }

    protected override void OnCreate() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDestroy()
    {
        DeregisterProximityObject();
        base.OnDestroy();
    }
}

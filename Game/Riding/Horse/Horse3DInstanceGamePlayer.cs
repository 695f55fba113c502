/// <summary>The one that the player rides.</summary>
sealed class Horse3DInstanceGamePlayer : Horse3DInstanceGame, IMapTransformProximityTarget, ILevelContent
{
    /// <summary>Looks at the rider while she reads and writes; off otherwise.</summary>
    public SceneObject? PhoneTextConversationCamera { get; set; }
    /// <summary>Shown for a gate that was passed.</summary>
    public SceneObject? TimeTrialVFX { private get; set; }
    /// <summary>Shown for an animal that was made friends with.</summary>
    public SceneObject? AnimalInteractionVFX { private get; set; }
    public PlayerFocusCamera? FocusCamera { get; set; }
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

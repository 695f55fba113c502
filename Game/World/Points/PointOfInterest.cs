/// <summary>
/// A place to ride to and to look at. It is only there while PointOfInterestManager switches it on, and can be used while somebody needs
/// it.
/// </summary>
/// <param name="interaction">What can be seen and used there; on exactly while the place can be used.</param>
/// <param name="uncertaintyOffset">The middle of the circle in which the map says the place is.</param>
class PointOfInterest(string id, SceneObject interaction, Transform uncertaintyOffset) : Component, IStaticProximityObject,
    IMapProximityObject
{
    PlayerTaskPointOfInterest? m_playerTask;
    PointOfInterestObjective? m_objective;
    float m_uncertaintyRadius;
    bool m_proximityRegistered;

    /// <summary>What the player is to do there, as the map shows it.</summary>
    public enum POIType { None, Goto, Search, MultiSearch }

    /// <summary>Runs when the place comes into being for the player.</summary>
    public event Action? OnActivate;

    /// <summary>Several places may share one.</summary>
    public string PointOfInterestID => id;
    public SceneObject Interaction => interaction;
    public Transform UncertaintyOffset => uncertaintyOffset;
    /// <summary>Metres of the circle beyond the place itself.</summary>
    public float ExtraUncertaintyRadius { get; set; }
    public EnvironmentalAudioEmitter? AudioEmitter { get; set; }

    public POIType PoiType { get; private set; }
    public string ConvoID { get; private set; } = "";
    public ConversationCharacter ConvoCharacter { get; private set; }
    public string IngredientCooldownID { get; private set; } = "";
    public CluePopup.ContextData? CluePopupData { get; private set; }
    public StoryPOIAudioParameter AudioParameter { get; private set; }

    public bool IsStoryPoi => m_objective != null;
    public bool IsInteractable => Interaction.IsActive;
    /// <summary>Places that are searched for together share one circle.</summary>
    PlayerTaskPointOfInterest? SharedSearch => PoiType == POIType.MultiSearch ? m_playerTask : null;
    public float UncertaintyRadius => SharedSearch?.UncertaintyRadius ?? m_uncertaintyRadius;
    public Vector3 WorldPosition => SharedSearch?.UncertaintyCenter ?? UncertaintyOffset.Position;
    public MapIndicatorType IndicatorType =>
        !IsInteractable ? MapIndicatorType.Empty : IsStoryPoi ? MapIndicatorType.POIStory : MapIndicatorType.POI;
    /// <summary>The map would hide its sign otherwise.</summary>
    public bool ShowPoi => true;

    /// <summary>The same for all kinds of entries. What the last one brought is gone: an old talk must not come again.</summary>
    public void SetPOIData(PointOfInterestManager.GenericPOI entry)
    {
        (ConvoID, ConvoCharacter, IngredientCooldownID, CluePopupData) = ("", ConversationCharacter.None, "", null);
        switch (entry)
        {
            case PointOfInterestManager.MissionPOI mission: SetMissionData(mission); break;
            case PointOfInterestManager.CooldownIngredientPOI plant: SetCooldownIngredientData(plant); break;
            default: SetGenericData(entry); break;
        }
    }

    public void SetMissionData(PointOfInterestManager.MissionPOI entry)
    {
        m_objective = entry.Objective;
        (m_playerTask, PoiType, AudioParameter) = (entry.PlayerTask, entry.POIType, entry.AudioParameter);
        BeUsable();
        AudioEmitter?.SetAudioPropertyValue((int)AudioParameter);
        if (entry.ConvoID.Length > 0) SetConversationID(entry.ConvoID, entry.ConvoCharacter);
        else if (entry.CluePopupData is { } clue) SetCluePopupData(clue);
    }

    public void SetCooldownIngredientData(PointOfInterestManager.CooldownIngredientPOI entry)
    {
        (PoiType, AudioParameter) = (entry.POIType, StoryPOIAudioParameter.General);
        BeUsable();
        (IngredientCooldownID, ConvoID, CluePopupData) = (entry.IngredientCooldownID, "", null);
    }

    public void SetGenericData(PointOfInterestManager.GenericPOI entry)
    {
        (PoiType, AudioParameter) = (POIType.None, StoryPOIAudioParameter.General);
        BeUsable();
        if (entry.CluePopupData is { } clue) SetCluePopupData(clue);
    }

    public void SetCluePopupData(CluePopup.ContextData clue) => (CluePopupData, ConvoID, IngredientCooldownID) = (clue, "", "");

    public void SetConversationID(string convoID, ConversationCharacter character) =>
        (ConvoID, ConvoCharacter, IngredientCooldownID, CluePopupData) = (convoID, character, "", null);

    /// <summary>Nobody needs the place any more. What it would say stays: somebody may be reading it.</summary>
    public void DisableObjective()
    {
        (m_objective, m_playerTask) = (null, null);
        Interaction.Active = false;
        (PoiType, AudioParameter) = (POIType.None, StoryPOIAudioParameter.General);
        LeaveMaps();
    }

    public void SetActive(bool active)
    {
        bool appears = active && !Owner.Active;
        Owner.Active = active;
        if (appears) OnActivate?.Invoke();
    }

    public void Interact()
    {
        Interaction.Active = false;
        PointOfInterestManager.Instance.OnPointOfInterestInteract(this);
    }

    protected override void OnCreate()
    {
        Interaction.Active = false;
        if (PointOfInterestManager.Exists) PointOfInterestManager.Instance.Register(this);
    }

    protected override void OnEnable() =>
        m_uncertaintyRadius = Vector3.Distance(Transform.Position, UncertaintyOffset.Position) + ExtraUncertaintyRadius;

    protected override void OnDisable() => DisableObjective();

    protected override void OnDestroy()
    {
        if (PointOfInterestManager.Exists) PointOfInterestManager.Instance.Deregister(this);
    }

    void BeUsable()
    {
        Interaction.Active = true;
        if (m_proximityRegistered || !ProximityManager.Exists) return;
        ProximityManager.Instance.RegisterProximityObject(this);
        m_proximityRegistered = true;
    }

    void LeaveMaps()
    {
        if (m_proximityRegistered && ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
        m_proximityRegistered = false;
    }
}

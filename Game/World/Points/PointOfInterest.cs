/// <summary>
/// A place to which the player can ride. PointOfInterestManager decides whether it exists, and it can be used while a feature needs it.
/// </summary>
/// <param name="interaction">The object that is visible and usable there; active only while the place can be used.</param>
/// <param name="uncertaintyOffset">Centre of the circle that the maps show for the place.</param>
class PointOfInterest(string id, SceneObject interaction, Transform uncertaintyOffset) : Component, IStaticProximityObject,
    IMapProximityObject
{
    PlayerTaskPointOfInterest? m_playerTask;
    PointOfInterestObjective? m_objective;
    float m_uncertaintyRadius;
    bool m_proximityRegistered;

    /// <summary>What the player has to do there, as the maps show it.</summary>
    public enum POIType { None, Goto, Search, MultiSearch }

    /// <summary>Raised when the place becomes active.</summary>
    public event Action? OnActivate;

    /// <summary>Several places can have the same ID.</summary>
    public string PointOfInterestID => id;
    public SceneObject Interaction => interaction;
    public Transform UncertaintyOffset => uncertaintyOffset;
    /// <summary>Added to the radius of the circle, in metres.</summary>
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
    /// <summary>Places that are searched for together share a circle.</summary>
    PlayerTaskPointOfInterest? SharedSearch => PoiType == POIType.MultiSearch ? m_playerTask : null;
    public float UncertaintyRadius => SharedSearch?.UncertaintyRadius ?? m_uncertaintyRadius;
    public Vector3 WorldPosition => SharedSearch?.UncertaintyCenter ?? UncertaintyOffset.Position;
    public MapIndicatorType IndicatorType =>
        !IsInteractable ? MapIndicatorType.Empty : IsStoryPoi ? MapIndicatorType.POIStory : MapIndicatorType.POI;
    /// <summary>Always true; otherwise the map would hide the indicator.</summary>
    public bool ShowPoi => true;

    /// <summary>
    /// Takes over the data of an entry and clears that of the former one, so that an old conversation doesn't open again.
    /// </summary>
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
        MakeUsable();
        AudioEmitter?.SetAudioPropertyValue((int)AudioParameter);
        if (entry.ConvoID.Length > 0) SetConversationID(entry.ConvoID, entry.ConvoCharacter);
        else if (entry.CluePopupData is { } clue) SetCluePopupData(clue);
    }

    public void SetCooldownIngredientData(PointOfInterestManager.CooldownIngredientPOI entry)
    {
        (PoiType, AudioParameter) = (entry.POIType, StoryPOIAudioParameter.General);
        MakeUsable();
        (IngredientCooldownID, ConvoID, CluePopupData) = (entry.IngredientCooldownID, "", null);
    }

    public void SetGenericData(PointOfInterestManager.GenericPOI entry)
    {
        (PoiType, AudioParameter) = (POIType.None, StoryPOIAudioParameter.General);
        MakeUsable();
        if (entry.CluePopupData is { } clue) SetCluePopupData(clue);
    }

    public void SetCluePopupData(CluePopup.ContextData clue) => (CluePopupData, ConvoID, IngredientCooldownID) = (clue, "", "");

    public void SetConversationID(string convoID, ConversationCharacter character) =>
        (ConvoID, ConvoCharacter, IngredientCooldownID, CluePopupData) = (convoID, character, "", null);

    /// <summary>No feature needs the place any more. Its texts are kept, as the player may still be reading them.</summary>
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
        if (PointOfInterestManager.Exists) PointOfInterestManager.Instance.Register(this);
        Interaction.Active = false;
    }

    protected override void OnEnable() =>
        m_uncertaintyRadius = Vector3.Distance(Transform.Position, UncertaintyOffset.Position) + ExtraUncertaintyRadius;

    protected override void OnDisable() => DisableObjective();

    protected override void OnDestroy()
    {
        if (PointOfInterestManager.Exists) PointOfInterestManager.Instance.Deregister(this);
    }

    void MakeUsable()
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

/// What features ask of a point.
sealed partial class PointOfInterestManager
{
    /// <summary>Somebody needs the point: it is there, and has something to say when it has a title.</summary>
    public class GenericPOI(string poiID, PointOfInterest.POIType poiType, string? cluePopupTitle = null, string? cluePopupDesc = null,
        string? cluePopupImage = null, CluePopup.PopupTheme? theme = null)
    {
        public string PointOfInterestID { get; set; } = poiID;
        public PointOfInterest.POIType POIType { get; set; } = poiType;
        public CluePopup.ContextData? CluePopupData { get; set; } = string.IsNullOrEmpty(cluePopupTitle) ? null
            : new(cluePopupTitle, cluePopupDesc ?? "", cluePopupImage ?? "",
                theme ?? throw new ArgumentNullException(nameof(theme), $"The clue of {poiID} needs a theme."));
    }

    /// <summary>A mission leads there.</summary>
    public sealed class MissionPOI(PlayerTaskPointOfInterest? playerTask, PointOfInterestObjective? objective, string poiID,
        PointOfInterest.POIType poiType, string? convoID = null, ConversationCharacter convoCharacter = default,
        string? cluePopupTitle = null, string? cluePopupDesc = null, string? cluePopupImage = null, CluePopup.PopupTheme? theme = null,
        StoryPOIAudioParameter audioParameter = default)
        : GenericPOI(poiID, poiType, cluePopupTitle, cluePopupDesc, cluePopupImage, theme)
    {
        public PlayerTaskPointOfInterest? PlayerTask { get; } = playerTask;
        public PointOfInterestObjective? Objective { get; } = objective;
        public string ConvoID { get; } = convoID ?? "";
        public ConversationCharacter ConvoCharacter { get; } = convoCharacter;
        public StoryPOIAudioParameter AudioParameter { get; } = audioParameter;
    }

    /// <summary>Something can be picked there, again and again.</summary>
    public sealed class CooldownIngredientPOI(string poiID, string cooldownID) : GenericPOI(poiID, PointOfInterest.POIType.None)
    {
        public string IngredientCooldownID { get; } = cooldownID;
    }
}

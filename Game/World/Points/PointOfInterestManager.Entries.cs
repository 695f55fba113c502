/// <summary>The entries by which features request a point of interest.</summary>
sealed partial class PointOfInterestManager
{
    /// <summary>A request for a point of interest. With a title, a popup opens there.</summary>
    public class GenericPOI(string poiID, PointOfInterest.POIType poiType, string? cluePopupTitle = null, string? cluePopupDesc = null,
        string? cluePopupImage = null, CluePopup.PopupTheme? theme = null)
    {
        public string PointOfInterestID { get; set; } = poiID;
        public PointOfInterest.POIType POIType { get; set; } = poiType;
        public CluePopup.ContextData? CluePopupData { get; set; } = string.IsNullOrEmpty(cluePopupTitle) ? null
            : new(cluePopupTitle, cluePopupDesc ?? "", cluePopupImage ?? "",
                theme ?? throw new ArgumentNullException(nameof(theme), $"The clue of {poiID} needs a theme."));
    }

    /// <summary>A mission leads to the point.</summary>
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

    /// <summary>The point is a plant that can be gathered.</summary>
    public sealed class CooldownIngredientPOI(string poiID, string cooldownID) : GenericPOI(poiID, PointOfInterest.POIType.None)
    {
        public string IngredientCooldownID { get; } = cooldownID;
    }
}

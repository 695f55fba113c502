using Quorvik.TreeFlowManager;

/// <summary>Shows what the player has found at a point of interest; the ride stands still meanwhile.</summary>
sealed partial class CluePopup
{
    /// <summary>The cards that there are.</summary>
    public enum PopupTheme { None = -1, Story, FastTravel }

    /// <param name="ImageID">Of the story's pictures; empty for none.</param>
    public sealed record ContextData(string TitleKey, string DescKey, string ImageID, PopupTheme Theme,
        StoryPOIAudioParameter AudioParameter = StoryPOIAudioParameter.General);

    /// <summary>The player has read it.</summary>
    public static event Action? OnCluePopupClosed;

    public static void Launch(ContextData clue) => FlowManager.Instance.TriggerWithContext("CluePopup", clue);

    static void TellClosed() => OnCluePopupClosed?.Invoke();

    [AtStart]
    static void Reset() => OnCluePopupClosed = null;
}

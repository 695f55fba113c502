using Quorvik.Assets;

/// <summary>The look of the competitions' cards.</summary>
sealed partial class DressUpCompManager
{
    readonly DressUpCompUIDatabase m_uiDatabase = new();

    /// <summary>Returns null when there is none.</summary>
    public SpriteResourceField? GetBackgroundImage(string compDefID) => m_uiDatabase.GetDef(compDefID)?.BgImage;

    /// <summary>Returns an empty text when there is none.</summary>
    public string GetCardPosterID(string compDefID) => m_uiDatabase.GetDef(compDefID)?.PosterID ?? "";

    public Colour GetTextColour(string compDefID, bool mainTextColour, bool isCardUI)
    {
        if (m_uiDatabase.GetDef(compDefID) is not { } def) return Colour.White;
        if (isCardUI && def.OverrideCardUITextColour) return mainTextColour ? def.CardUITextColour : def.CardUISubTextColour;
        return mainTextColour ? def.TextColour : def.SubTextColour;
    }

    /// <summary>Returns true when the text belongs at the top of the card.</summary>
    public bool GetCardTextPosition(string compDefID) => m_uiDatabase.GetDef(compDefID) is { UseTopText: true };
}

using Quorvik.UI;

/// <summary>Sets the text colour that is readable on the theme's background.</summary>
sealed class DressUpCompTextColourUI(ASmartText text) : Component, IInformationView<DressUpCompDef>
{
    public bool PrimaryTextColor { get; init; } = true;
    public bool IsCardUI { get; init; } = true;

    public void Show(DressUpCompDef compDef) =>
        text.Colour = DressUpCompManager.Instance.GetTextColour(compDef.ID, PrimaryTextColor, IsCardUI);
}

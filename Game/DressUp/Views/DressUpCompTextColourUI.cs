using Quorvik.UI;

/// <summary>What can be read on the paper of the theme.</summary>
sealed class DressUpCompTextColourUI(ASmartText text) : Component, IInformationView<DressUpCompDef>
{
    public bool PrimaryTextColor { get; init; } = true;
    public bool IsCardUI { get; init; } = true;

    public void Show(DressUpCompDef compDef) =>
        text.Colour = DressUpCompManager.Instance.GetTextColour(compDef.ID, PrimaryTextColor, IsCardUI);
}

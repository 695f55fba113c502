/// <summary>Label before the required tags and before the bonus tags.</summary>
sealed class DressUpCompTagsScrollGridGroupUI : Component
{
    readonly Box m_requiredIcon = Ui.Icon("rosette", 28), m_bonusIcon = Ui.Icon("sparkle", 28);
    LocaliseSmartText m_headerText = null!;

    public static Box Build(out DressUpCompTagsScrollGridGroupUI group)
    {
        group = new();
        var header = Ui.Text(Words.Of("dress_up.required_tags"), TextSize.Small, colour: Palette.Cream);
        group.m_headerText = header.Get<LocaliseSmartText>()!;
        return new("Header")
        {
            group, new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, group.m_requiredIcon, group.m_bonusIcon, header,
        };
    }

    public void Init(bool isRequired)
    {
        (m_requiredIcon.Active, m_bonusIcon.Active) = (isRequired, !isRequired);
        m_headerText.Key = isRequired ? "dress_up.required_tags" : "dress_up.bonus_tags";
    }
}

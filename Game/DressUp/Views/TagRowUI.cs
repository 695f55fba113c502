using Quorvik.Localisation;

/// <summary>A label followed by tags in one row; hidden when there are none.</summary>
sealed class TagRowUI : Component
{
    readonly List<TagUI> m_tags = [];

    public static Box Build(LocalisedValue title, out TagRowUI row) => new("Tag row")
    {
        new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, (row = new()),
        title.IsValid() ? Ui.Text(title, TextSize.Small, colour: Palette.InkSoft) : null,
    };

    public void Init(IReadOnlyList<TagDef> tags)
    {
        Owner.Active = tags.Count > 0;
        TagUI.ShowAll(tags, m_tags, Owner);
    }
}

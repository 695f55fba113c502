using Quorvik.Localisation;
using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>Some tags in one row behind a word; without any it isn't there.</summary>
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
        while (m_tags.Count < tags.Count)
        {
            Owner.Add(TagUI.Build(out var tag));
            m_tags.Add(tag);
        }
        for (int i = 0; i < m_tags.Count; i++)
        {
            m_tags[i].Owner.Active = i < tags.Count;
            if (i < tags.Count) m_tags[i].Init(tags[i], useStoryObjectiveColours: false, RequiredAction.Undefined);
        }
    }
}

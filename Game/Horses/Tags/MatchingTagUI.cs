using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>A required tag with the number of matches.</summary>
class MatchingTagUI : TagUI
{
    readonly Box m_tagSatisfiedUI = Ui.Icon("tick", 24), m_tagNotSatisfiedUI = Ui.Icon("close", 20);
    readonly Box m_matchingTagCount = Ui.Label("", TextSize.Small);

    public static Box Build(out MatchingTagUI tag)
    {
        tag = new();
        return tag.CountedChip();
    }

    public void Init(TagDef tag, int matchingTagCount)
    {
        Init(tag, useStoryObjectiveColours: false, RequiredAction.Undefined);
        m_tagSatisfiedUI.Active = matchingTagCount > 0;
        m_tagNotSatisfiedUI.Active = matchingTagCount <= 0;
        m_matchingTagCount.Get<ASmartText>()!.Text = Utils.GetNumberString(matchingTagCount);
    }

    protected Box CountedChip() => Chip(m_matchingTagCount, m_tagSatisfiedUI, m_tagNotSatisfiedUI);
}

using Quorvik.UI;

/// <summary>The heading above a group of charms: owned or not.</summary>
sealed class GachaModifierScrollGridGroupUI : ScrollGridGroup
{
    const float Height = 52;

    LocaliseSmartText m_title = null!;

    public static SceneObject Build()
    {
        var group = new GachaModifierScrollGridGroupUI { HeaderHeight = Height };
        var title = Ui.Label(Words.Of(""), place: Align.Left, colour: Palette.InkSoft);
        group.m_title = title.Get<LocaliseSmartText>()!;
        return new Box("Group")
        {
            group, new Box("Title", Pin.Along(Side.Top, Height)) { new Row { Padding = new(Gap.Tight, 0), Alignment = Align.Left }, title },
        };
    }

    public void Init(bool areOwned) =>
        m_title.Key = areOwned ? "gacha_modifier.owned_group_title" : "gacha_modifier.unowned_group_title";
}

using Quorvik.UI;
using static BondingManager;

/// <summary>Shows the rewards of a bond level, as many as there is room for.</summary>
sealed class BondRewardCardList : Component, IInformationView<SelectedHorseBondLevelData>
{
    readonly List<BondRewardCardUI> m_cards = [];
    readonly BondRewardCardUI? m_stickerCard;
    /// <summary>Shown only for rewards that aren't earned yet.</summary>
    readonly Box? m_moreRewards;
    readonly bool m_isPreview;

    /// <summary>The currently visible cards, in display order.</summary>
    public IEnumerable<SceneObject> ShownCards => new[] { m_stickerCard }.Concat(m_cards).Select(card => card?.Owner).OfType<SceneObject>()
        .Where(card => card.Active);

    BondRewardCardList(bool isPreview, BondRewardCardUI? stickerCard)
    {
        (m_isPreview, m_stickerCard) = (isPreview, stickerCard);
        if (isPreview) m_moreRewards = Ui.Label(Words.Of("bonding.more_rewards", 0), TextSize.Small, colour: Palette.InkSoft);
    }

    /// <param name="isPreview">The rewards aren't earned yet.</param>
    public static Box Build(int count, float size, float width, bool isPreview, out BondRewardCardList list)
    {
        Box? sticker = null;
        BondRewardCardUI? stickerCard = null;
        if (!isPreview) sticker = BondRewardCardUI.Build(size, width, out stickerCard);
        list = new(isPreview, stickerCard);
        var row = new Box("Rewards") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre, Expands = Axis.Height }, list, sticker };
        for (int i = 0; i < count; i++)
        {
            row.Add(BondRewardCardUI.Build(size, width, out var card));
            list.m_cards.Add(card);
        }
        if (list.m_moreRewards == null) return row;
        return new("Rewards") { new Column { Spacing = Gap.Hair, Alignment = Align.Top }, row, list.m_moreRewards };
    }

    public void Show(SelectedHorseBondLevelData data)
    {
        m_stickerCard?.Owner.Active = false;
        int used = 0, count = 0;
        var granted = data.BondLevelDef.GrantedRewards;
        for (int i = granted.Count - 1; i >= 0; i--)
        {
            if (!granted[i]) continue;
            count++;
            var type = (BondRewardType)i;
            if (type == BondRewardType.Stickers && m_stickerCard != null)
            {
                m_stickerCard.Show(type, m_isPreview);
                m_stickerCard.Owner.Active = true;
            }
            else if (used < m_cards.Count) m_cards[used++].Show(type, m_isPreview);
        }
        for (int i = 0; i < m_cards.Count; i++) m_cards[i].Owner.Active = i < used;
        m_moreRewards?.Active = count > used;
        m_moreRewards?.Get<LocaliseSmartText>()!.UpdateParameters(count - used);
    }
}

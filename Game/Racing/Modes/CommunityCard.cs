/*
 * Shows a weekly event as one tree of elements that the constructor builds once, either as a band
 * or as a column. The card starts hidden, and a call of Show with an event makes it visible. Show
 * doesn't rebuild anything: it switches parts on or off and refills the reward cards, the money
 * line and the members' button. The free reward is split between the cards and the money line, and
 * a claimed event swaps all rewards for a tick.
 */
using Quorvik.UI;

/// <summary>
/// Shows the weekly event with its rewards; hidden when there is none. It is a column beside all courses, or a band below the available
/// ones.
/// </summary>
sealed class CommunityCard
{
    const float Width = 380;
    const int MostThings = 3;
    /// <summary>The number of tutorial races that don't count for the event.</summary>
    const int LessonsBefore = 2;

    readonly Box m_title = Ui.Text(Words.Of("race.event.title"), TextSize.Small, colour: Palette.InkSoft),
        m_ftueUnlockText = Ui.Text(Words.Of("race.event.later", LessonsBefore), TextSize.Small, colour: Palette.InkSoft);
    readonly Box m_rewards, m_things, m_money = RewardLineUI.Build(TextSize.Label), m_forMembers, m_claimedTreatment;
    readonly RewardItemUI[] m_cards;
    readonly LocaliseSmartText m_name;

    public CommunityCard(bool isBand = false)
    {
        var points = CommunityBonusPointsCard.Build(out var card, isNarrow: !isBand);
        PointsCard = card;
        var name = Ui.Heading(Words.Of("event.river_week"), TextSize.Title);
        m_name = name.Get<LocaliseSmartText>()!;
        // Limited to one line, because a second one would leave no room for the rewards.
        var letters = name.Get<ASmartText>()!;
        (letters.HorizontalOverflow, letters.ResizeTextForBestFit) = (HorizontalWrapMode.Overflow, true);
        // The cards are created here once and reused by each Show, so their number limits how many
        // things can appear.
        m_things = LevelCard.Rewards(out m_cards, hasWords: false, most: MostThings);
        m_forMembers = Ui.Button("", OnSubRewardPressed, "Members' prize", "membership");
        // A band stacks the money line and the members' button in one box, so that they take a
        // single place in the row beside the things. In a column both stand directly in m_rewards,
        // which is why its last child is null for a band.
        Box money = !isBand ? m_money
            : new("Money") { new Column { Spacing = Gap.Tight, Alignment = Align.Centre }, m_money, m_forMembers };
        m_rewards = new("Prize")
        {
            isBand ? new Row { Spacing = Gap.Base, Alignment = Align.Centre }
                : new Column { Padding = new(0, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Top },
            m_things, money, isBand ? null : m_forMembers,
        };
        m_claimedTreatment = new("Won")
        {
            new Column { Padding = new(0, Gap.Base), Spacing = Gap.Base, Alignment = Align.Top },
            Ui.Portrait("tick", 96, "linen"), Ui.Text(Words.Of("race.event.claimed")),
        };
        var sign = CommunityBonusColorSwitcher.Emblem(112, out var colours);
        Card = isBand
            ? new("Event", active: false)
            {
                Skin.Surface("well"), new LayoutElement { Flexible = new(1, -1) },
                new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Roomy, Alignment = Align.Left }, sign,
                new Box("About")
                {
                    new Column { Alignment = Align.Centre, Expands = Axis.Width }, new LayoutElement { Flexible = new(1, -1) },
                    m_title, m_ftueUnlockText, name, points,
                },
                m_rewards, m_claimedTreatment,
            }
            : new("Event", active: false)
            {
                new LayoutElement { Min = new(Width, -1), Preferred = new(Width, -1), Flexible = Vector2.Zero }, Skin.Surface("well"),
                new Column { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
                new Box("Sign") { new Row { Alignment = Align.Centre }, sign },
                m_title, m_ftueUnlockText, name, points, m_rewards, m_claimedTreatment,
            };
        // The colours come from the emblem, which is built after the points card, so they can only
        // be handed over here.
        card.Colours = colours;
    }

    public Box Card { get; }
    public CommunityBonusPointsCard PointsCard { get; }

    /// <param name="community">Null when there is no event.</param>
    /// <param name="isLearned">Whether the player has completed the tutorial races.</param>
    public void Show(CommunityRacingStyleEventDef? community, bool isClaimed, bool isLearned)
    {
        (m_title.Active, m_ftueUnlockText.Active) = (isLearned, !isLearned);
        // Without an event the method ends after hiding the card, and the inner parts keep their
        // previous contents until the next event.
        Card.Active = community != null;
        if (community == null) return;
        m_name.Key = community.NameKey;
        var free = Rewards(community.FreeRewardID, RewardItem.RewardCategory.Normal);
        List<RewardItem> things = [.. free.Rewards.Where(IsThing)];
        m_things.Active = things.Count > 0;
        // Runs over the cards, not the things: with two things and three cards, the first two are
        // filled and the third is hidden, while a fourth thing would be left out.
        for (int i = 0; i < m_cards.Length; i++)
        {
            // Switches the parent around the card, so that an unused place disappears as a whole.
            m_cards[i].Owner.Transform.Parent!.Owner.Active = i < things.Count;
            if (i < things.Count) m_cards[i].Show(things[i]);
        }
        // Takes exactly the rewards that the filter above left out, so none appears twice.
        m_money.Get<RewardLineUI>()!.Show(new RewardItemList(free.Rewards.Where(static reward => !IsThing(reward))));
        var members = Rewards(community.SubscriberRewardID, RewardItem.RewardCategory.VIP);
        m_forMembers.Active = members.Rewards.Count > 0;
        m_forMembers.Get<HxButton>()!.SetContent(new SuperButtonText(RewardLineUI.TextOf(members)));
        (m_rewards.Active, m_claimedTreatment.Active) = (!isClaimed, isClaimed);
    }

    /// <summary>
    /// An empty ID and one without an entry in the table both give an empty list, so callers can
    /// count the rewards without checking for null.
    /// </summary>
    static RewardItemList Rewards(string rewardID, RewardItem.RewardCategory category) =>
        rewardID.Length > 0 && BalancingManager.Get<RewardTable>().Get(rewardID) is { } reward
            ? new(reward, 1, category, excludeAlreadyOwnedItems: true) : new();

    /// <summary>
    /// A reward with either a currency or an XP type belongs to the money line; a thing has
    /// neither.
    /// </summary>
    static bool IsThing(RewardItem reward) => reward is { CurrencyType: CurrencyType.None, XpType: RewardItem.XPType.None };

    static void OnSubRewardPressed()
    {
        // Exists is tested first, because Instance is only read when there is a manager. For a
        // subscriber the button does nothing.
        if (SubscriptionsManager.Exists && !SubscriptionsManager.Instance.IsSubscribed)
            NotASubscriberPopup.Launch(SubscriptionBenefit.CommunityBonusRewards, showButtonPanel: true);
    }
}

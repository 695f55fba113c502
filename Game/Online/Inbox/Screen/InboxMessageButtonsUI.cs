using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>The buttons of a message. A message without any is marked as seen when it is shown.</summary>
sealed class InboxMessageButtonsUI : Component, IInformationView<IInboxMessage>
{
    const string CLAIM_KEY = "inbox.button_collect", CLAIMED_KEY = "inbox.button_collected", LINK_KEY = "inbox.external_link.visit";

    readonly Box m_mainButton, m_linkButton, m_buttonContainer, m_claimBlockedSection;

    InboxMessageButtonsUI(Action mainPressed, Action linkPressed)
    {
        m_mainButton = Ui.MainButton(Words.Of(CLAIM_KEY), mainPressed, "Collect");
        m_linkButton = Ui.Button(Words.Of(LINK_KEY), linkPressed, "Open page");
        m_claimBlockedSection = Ui.Text(Words.Of(""), TextSize.Small, Align.Left, Palette.Bad);
        m_buttonContainer = new("Buttons")
        {
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
            m_linkButton, m_mainButton, m_claimBlockedSection,
        };
    }

    public static Box Build(Action mainPressed, Action linkPressed)
    {
        var view = new InboxMessageButtonsUI(mainPressed, linkPressed);
        return new("Answers") { new Column { Expands = Axis.Width }, view, view.m_buttonContainer };
    }

    public void Show(IInboxMessage message)
    {
        bool isGift = message.MessageAction == IInboxMessage.MessageActionType.Reward,
            isOther = message.MessageAction == IInboxMessage.MessageActionType.NonRewardAction,
            isBlocked = false;
        m_buttonContainer.Active = message.HasLink || isGift || isOther;
        if (!isGift && !isOther && !InboxMessageContent.LeadsOutside(message)) message.MarkMessageSeen();
        m_linkButton.Active = message.HasLink;
        m_mainButton.Active = isGift || isOther;
        if (isOther) ShowMain(message.NonRewardActionStringKey, isUsable: true);
        else if (isGift && message.HasClaimedReward) ShowMain(CLAIMED_KEY, isUsable: false);
        else if (isGift)
        {
            bool waitsForLink = message is
            {
                MessageType: (int)AppMessageType.RewardExternalLinkMessage, HasLink: true, HasOpenedLink: false,
            };
            isBlocked = !waitsForLink && !message.CanClaimReward;
            ShowMain(CLAIM_KEY, isUsable: !waitsForLink && !isBlocked);
        }
        m_claimBlockedSection.Active = isBlocked;
        if (isBlocked) m_claimBlockedSection.Get<LocaliseSmartText>()!.Key = message.ClaimBlockedReasonLocID;
    }

    void ShowMain(string key, bool isUsable)
    {
        var button = m_mainButton.Get<HxButton>()!;
        button.SetContent(new SuperButtonLocalisedText(Words.Of(key)));
        button.Interactable = isUsable;
    }
}

using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>Shows the selected message with its buttons.</summary>
sealed class InboxMessageContent : Component
{
    const float StampSize = 150;

    readonly InboxMessageComposite m_messageComposite = new();

    /// <summary>Null before a message was selected.</summary>
    public IInboxMessage? Message { get; private set; }

    public static Box Build(out InboxMessageContent content)
    {
        var letter = content = new();
        var title = Ui.Heading("", TextSize.Title);
        Ui.Place(title, Align.Left);
        title.Add(new LayoutElement { Flexible = new(1, -1) });
        var body = Ui.Text("", TextSize.Body + 2, Align.TopLeft);
        // Letters end with a short line, the signature.
        body.Get<ASmartText>()!.UnruntWordFit = false;
        var text = Ui.ScrollColumn(0, [body, InboxMessageRewardUI.Build()]);
        text.Add(new LayoutElement { Flexible = new(1, 1) });
        return new("Letter")
        {
            letter, letter.m_messageComposite, Skin.Surface("menu"),
            new Column { Padding = Gap.Base, Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
            new Box("Head")
            {
                new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Base, Alignment = Align.Left },
                title, Stamp(),
            },
            new InboxMessageMainView(title.Get<ASmartText>()!, body.Get<ASmartText>()!),
            text, InboxMessageButtonsUI.Build(letter.OnMainButtonPressed, letter.OnLinkButtonPressed),
        };
    }

    /// <summary>A stamp with the face of the sender.</summary>
    static Box Stamp()
    {
        var stamp = InboxSenderUI.Build(StampSize, out _);
        stamp.Add(new Box("Edge", Pin.Fill(-Gap.Tight))
        {
            new LayoutElement { LeaveOut = true }, new Stitches { Radius = Gap.Base, Colour = Palette.Leather, TakesPointers = false },
        });
        return stamp;
    }

    /// <summary>Links in other types of messages aren't opened.</summary>
    public static bool LeadsOutside(IInboxMessage message) => message.HasLink
        && (AppMessageType)message.MessageType is AppMessageType.ExternalLinkMessage or AppMessageType.RewardExternalLinkMessage;

    public void Show(IInboxMessage message)
    {
        if (Message?.Id != message.Id)
            HxAnalytics.CTAEvent.FeatureConsumption.Inbox(message.Id, HxAnalytics.CountType.Impression);
        Message = message;
        m_messageComposite.Show(message);
    }

    public void OnMainButtonPressed()
    {
        HxAnalytics.CTAEvent.FeatureConsumption.Inbox(Message!.Id, HxAnalytics.CountType.Click);
        (Message.MessageAction switch
        {
            IInboxMessage.MessageActionType.NonRewardAction => DoNonRewardAction(),
            IInboxMessage.MessageActionType.Reward => ClaimReward(),
            _ => MarkAsRead(),
        }).Forget();
    }

    public void OnLinkButtonPressed()
    {
        if (Message is not { HasLink: true } message) return;
        if (LeadsOutside(message))
        {
            message.MarkLinkAsOpened();
            AgeCognitiveGateManager.Instance.TryShowCognitiveGate(() => OnLinkOpened(message.LinkUrl));
        }
        Show(message);
    }

    /// <summary>App.OpenLink only accepts https.</summary>
    public static void OnLinkOpened(string link)
    {
        if (Uri.TryCreate(link, UriKind.Absolute, out var page)) App.OpenLink(page);
    }

    Task ClaimReward() => RunAndShow(static message => message.ClaimReward());
    Task MarkAsRead() => RunAndShow(static message => message.MarkAsRead());

    /// <summary>Asks for confirmation before another saved game replaces the current one.</summary>
    async Task DoNonRewardAction()
    {
        var answer = await GenericMessagePopup.Instance.ShowMessage(new()
        {
            HeaderKey = "inbox.restore_profile", MessageKey = "inbox.restore_question",
            YesKey = "inbox.restore_profile", NoKey = "core.cancel", MainAnswer = GenericMessagePopup.Response.No,
        });
        if (answer == GenericMessagePopup.Response.Yes) await RunAndShow(static message => message.DoNonRewardAction());
    }

    /// <summary>Runs the action and updates the view, unless the player has selected another message.</summary>
    async Task RunAndShow(Func<IInboxMessage, Task> action)
    {
        var message = Message!;
        try { await action(message); }
        finally { if (this && message == Message) Show(message); }
    }
}

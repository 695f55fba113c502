using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>Shows the face of the sender, or an envelope.</summary>
sealed class InboxSenderUI(NPCPortraitUI portrait, Box envelope) : Component, IInformationView<IInboxMessage>
{
    public static Box Build(float size, out InboxSenderUI sender)
    {
        var face = NPCPortraitUI.Build(size);
        var envelope = Ui.Portrait("mail", size, "linen");
        sender = new(face.Get<NPCPortraitUI>()!, envelope);
        return new("Sender") { new LayoutElement { Min = new(size), Preferred = new(size) }, sender, face, envelope };
    }

    public void Show(IInboxMessage message)
    {
        bool isKnown = message.Sender != ConversationCharacter.None;
        (portrait.Owner.Active, envelope.Active) = (isKnown, !isKnown);
        if (!isKnown) return;
        portrait.Show(new(message.Sender, Pose: PortraitFrame.Standing, Expression: "Smile", Eyes: NPCPortraitSetup.EYES_PLAYER_ID));
    }
}

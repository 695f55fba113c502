using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>Shows title and text of a message, which are already translated.</summary>
sealed class InboxMessageMainView(ASmartText titleText, ASmartText bodyText) : Component, IInformationView<IInboxMessage>
{
    public void Show(IInboxMessage message) => (titleText.Text, bodyText.Text) = (message.Title, message.Body);
}

using Quorvik.UI;

/// <summary>What a letter says; it is in the player's language already.</summary>
sealed class InboxMessageMainView(ASmartText titleText, ASmartText bodyText) : Component, IInformationView<IInboxMessage>
{
    public void Show(IInboxMessage message) => (titleText.Text, bodyText.Text) = (message.Title, message.Body);
}

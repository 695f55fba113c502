using Quorvik.UI;

/// <summary>A button with a possible answer.</summary>
sealed class PlayerConversationResponseButton(HxButton button) : Component
{
    public void Init(string textKey) => button.SetContent(new SuperButtonLocalisedText(textKey));
}

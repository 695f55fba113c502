using Quorvik.UI;

/// <summary>Something that the player may answer.</summary>
sealed class PlayerConversationResponseButton(HxButton button) : Component
{
    public void Init(string textKey) => button.SetContent(new SuperButtonLocalisedText(textKey));
}

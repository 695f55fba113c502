/// <summary>Page with all conversations.</summary>
sealed class CheatMenuConversations : Component
{
    DropDown m_phoneTextConvosDropdown = null!;

    public static Box Build()
    {
        var page = new CheatMenuConversations();
        return CheatUi.Page(page,
            CheatUi.DropDown("Conversation", static _ => { }, out page.m_phoneTextConvosDropdown),
            CheatUi.Buttons(CheatUi.Inert("Launch conversation")));
    }

    protected override void OnEnable() => m_phoneTextConvosDropdown.Fill([.. BalancingManager.Get<ConversationTable>().RowIDs]);
}

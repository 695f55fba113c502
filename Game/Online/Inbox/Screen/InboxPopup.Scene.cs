namespace Hx.Inbox;

/// <summary>Layout: the list of messages on the left, the selected one on the right.</summary>
sealed partial class InboxPopup
{
    const float ListWidth = 470, Height = 780;

    [Scene("InboxPopup")]
    static void Build(Scene scene)
    {
        var popup = new InboxPopup();
        scene.AddPopup(popup, Ui.Popup("inbox.title", [popup.Letters(), popup.NoLetters()],
            [Ui.Button(Words.Of("BUTTON_CLOSE"), popup.ClosePopup, "Close")], Ui.Wide + Gap.Wide));
    }

    Box Letters()
    {
        var letter = InboxMessageContent.Build(out m_inboxMessageContent);
        letter.Add(new LayoutElement { Flexible = new(1, 1) });
        var both = new Box("Letters")
        {
            new LayoutElement { Preferred = new(Ui.Wide, Height) },
            new Row { Spacing = Gap.Base, Expands = Axis.Height },
            new Box("Box")
            {
                new LayoutElement { Min = new(ListWidth, -1), Preferred = new(ListWidth, -1) }, Skin.Surface("well"),
                new Box("Cards", Pin.Fill(Gap.Tight)) { ScrollLists.Of(m_inboxMessagesScrollGrid) },
            },
            letter,
        };
        m_activeInboxObjects.Add(both);
        return both;
    }

    Box NoLetters()
    {
        var empty = Ui.Empty("mail", "inbox.empty.title", "inbox.empty.body");
        m_emptyInboxObjects.Add(empty);
        return empty;
    }

    [Tour("InboxPopup", From = "MainHubScreen")]
    static object? Today() => null;
}

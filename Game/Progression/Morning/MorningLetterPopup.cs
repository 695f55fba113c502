/*
 * Builds the popup window for a scene and fills it again for each letter it is opened with. Build
 * makes the window and Letter lays out its boxes, while Launch asks for the popup by the same name
 * that the scene has. Fill then shows the letter through m_letter and marks it as seen. m_letter
 * ties these together: Letter places it in the tree, and both Fill and OnLanguageChanged write
 * through it.
 */
using Quorvik.UI;

/// <summary>Shows a neighbour's letter about the last session, at the start of the next one or when it is opened in the inbox.</summary>
sealed class MorningLetterPopup : HxWindow<IInboxMessage>
{
    const float FaceSize = 250, TextWidth = 620;

    readonly InboxMessageComposite m_letter = new();

    [Scene("MorningLetterPopup")]
    static void Build(Scene scene)
    {
        var popup = new MorningLetterPopup { OnLoadStab = UiSounds.PageTurn };
        scene.AddPopup(popup,
            Ui.Popup("inbox.title", [popup.Letter()], [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")], Ui.Wide));
    }

    [Tour("MorningLetterPopup")]
    static object Sample() => new MorningLetterMessage(new() { LetterID = "rode_dorin", HorseName = "horse_name.hazel" });

    public static void Launch(IInboxMessage letter) => MainHubPendingActionsManager.OpenPopup("MorningLetterPopup", letter);

    protected override Task Fill(IInboxMessage letter)
    {
        m_letter.Show(letter);
        // A MorningLetterMessage that is already seen returns at once, so opening it again from
        // the inbox doesn't save the game again.
        letter.MarkMessageSeen();
        return Task.CompletedTask;
    }

    /// <summary>
    /// MorningLetterMessage looks up its title and body each time they are read, so showing the
    /// same message again gives the new language.
    /// </summary>
    protected override void OnLanguageChanged() => m_letter.Show(Context);

    Box Letter()
    {
        var title = Ui.Heading("", TextSize.Title);
        var body = Ui.Text("", TextSize.Body + 4, Align.TopLeft);
        Ui.Place(title, Align.Left);
        return new("Letter")
        {
            m_letter, Skin.Surface("menu"), new Row { Padding = Gap.Roomy, Spacing = Gap.Roomy, Alignment = Align.TopLeft },
            InboxSenderUI.Build(FaceSize, out _),
            new Box("Words")
            {
                new LayoutElement { Preferred = new(TextWidth, -1), Flexible = new(1, -1) },
                new Column { Spacing = Gap.Base, Alignment = Align.TopLeft, Expands = Axis.Width },
                new InboxMessageMainView(title.Get<ASmartText>()!, body.Get<ASmartText>()!), title, body,
            },
        };
    }
}

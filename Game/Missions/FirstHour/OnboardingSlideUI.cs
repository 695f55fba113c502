using Quorvik.Assets;
using Quorvik.UI;

/// <summary>One page of a note: a photograph on the left, and what Pimsy has to say about it.</summary>
sealed class OnboardingSlideUI : Component
{
    /// <summary>All pages are equally high, so that nothing jumps when one is turned.</summary>
    public const float Height = 432;
    const float PictureWidth = 672, TextWidth = 380;

    readonly SpriteResourceField? m_picture;
    readonly Image m_image = new() { TakesPointers = false };
    OnboardingSlidesPopup? m_popup;

    OnboardingSlideUI(SpriteResourceField? picture) => m_picture = picture;

    /// <param name="picture">Of StoryPictures.Notes.</param>
    /// <param name="over">Lies on the picture.</param>
    public static Box Build(string textKey, string picture, SceneObject? over = null)
    {
        var slide = new OnboardingSlideUI(StoryManager.Instance.ImageDatabase.GetImage(picture));
        return Page(slide, textKey,
            new Box("Paper") { Skin.Surface("card") },
            new Box("Picture", Pin.Fill(Gap.Base)) { slide.m_image, new Box("Over") { new RectMask(), over } });
    }

    /// <summary>A page that shows something else than a photograph.</summary>
    public static Box BuildDrawn(string textKey, SceneObject drawing) => Page(new(null), textKey, drawing);

    /// <summary>It is shown by this popup, and comes with the popup's pictures.</summary>
    public void Init(OnboardingSlidesPopup popup, BundleResourceFieldScope pictures)
    {
        m_popup = popup;
        if (m_picture != null) pictures.AddBundleResourceField(m_picture, _ => m_image.Sprite = m_picture.Resource);
    }

    public void CloseOnClick() => m_popup?.CloseOnClick();

    static Box Page(OnboardingSlideUI slide, string textKey, params IEnumerable<SceneObject> print)
    {
        var text = Ui.Heading(Words.Of(textKey), TextSize.Figure);
        Ui.Place(text, Align.Left);
        return new("Slide", active: false)
        {
            slide, new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
            new Box("Print") { new LayoutElement { Preferred = new(PictureWidth, Height) }, print },
            new Box("Words")
            {
                new LayoutElement { Preferred = new(TextWidth, Height) },
                new Column { Spacing = Gap.Roomy, Alignment = Align.Left, Expands = Axis.Width },
                text, Ui.Text(Words.Of("note.signature"), place: Align.Right, colour: Palette.InkSoft),
            },
        };
    }
}

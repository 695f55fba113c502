using Quorvik.Assets;

/// <summary>A page of a note: a photograph on the left and a text on the right.</summary>
sealed class OnboardingSlideUI : Component
{
    /// <summary>All pages have the same height, so that the popup doesn't change its size.</summary>
    public const float Height = 432;
    const float PictureWidth = 672, TextWidth = 380;

    readonly SpriteResourceField? m_picture;
    readonly Image m_image = new() { TakesPointers = false };
    OnboardingSlidesPopup? m_popup;

    OnboardingSlideUI(SpriteResourceField? picture) => m_picture = picture;

    /// <param name="picture">A picture from StoryPictures.Notes.</param>
    /// <param name="over">Drawn over the picture.</param>
    public static Box Build(string textKey, string picture, SceneObject? over = null)
    {
        var slide = new OnboardingSlideUI(StoryManager.Instance.ImageDatabase.GetImage(picture));
        return Page(slide, textKey,
            new Box("Paper") { Skin.Surface("card") },
            new Box("Picture", Pin.Fill(Gap.Base)) { slide.m_image, new Box("Over") { new RectMask(), over } });
    }

    /// <summary>A page with a drawing instead of a photograph.</summary>
    public static Box BuildDrawn(string textKey, SceneObject drawing) => Page(new(null), textKey, drawing);

    /// <summary>Registers the page's picture for loading with those of the popup.</summary>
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

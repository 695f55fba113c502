/// <summary>Shows a photo as a print with a white border.</summary>
sealed class CapturedPhotoUI : Component
{
    const float Edge = 16;

    readonly AspectFitter m_ratioFitter = new();
    readonly RawImage m_imageDisplay = new() { TakesPointers = false };

    public RectTransform Print => (RectTransform)Transform;

    public static Box Build(string name, out CapturedPhotoUI photo)
    {
        photo = new();
        return new(name, active: false)
        {
            photo, photo.m_ratioFitter, new Box("Edge", Pin.Fill(-Edge)) { Skin.Surface("card") },
            new Box("Picture") { photo.m_imageDisplay },
        };
    }

    public void Show(Texture photo)
    {
        m_ratioFitter.Ratio = photo.Width / (float)photo.Height;
        m_imageDisplay.Picture = photo;
        Owner.Active = true;
    }

    public void Hide()
    {
        Owner.Active = false;
        m_imageDisplay.Picture = null;
    }
}

using Quorvik.UI;

/// <summary>
/// A decorative frame with ornaments at its corners, for a horse's card or, in a smaller size, for lists. The ones of high levels are
/// animated.
/// </summary>
sealed class BondBorderUI : Component
{
    const float Ornament = 48, SmallOrnament = 26, SwayDegrees = 7, SwaySeconds = 2.4f;
    static readonly string[] s_moving = ["border_star", "border_wind", "border_family"];

    readonly Box m_normal, m_preview;

    BondBorderUI(string id)
    {
        m_normal = Frame($"border/{id}", id, Ornament);
        m_preview = Frame($"border/{id}/preview", id, SmallOrnament);
    }

    /// <summary>Builds the frame. The asset bundle that contains it must be open.</summary>
    public static Box Build(string id)
    {
        var border = new BondBorderUI(id);
        return new("Border") { new LayoutElement { LeaveOut = true }, border, border.m_normal, border.m_preview };
    }

    public void Show(bool preview)
    {
        m_normal.Active = !preview;
        m_preview.Active = preview;
    }

    static Box Frame(string band, string id, float ornament)
    {
        var frame = new Box("Frame")
        {
            new Image { Sprite = Bundle.Find<Sprite>(band), Kind = ImageKind.Sliced, TakesPointers = false },
        };
        var picture = Bundle.Find<Sprite>($"border/{id}/corner");
        Align[] corners = [Align.TopLeft, Align.TopRight, Align.BottomRight, Align.BottomLeft];
        for (int i = 0; i < corners.Length && picture != null; i++)
        {
            // Each ornament is rotated a little differently, as if tied on by hand.
            float x = i is 0 or 3 ? -ornament / 2 : ornament / 2, y = i < 2 ? ornament / 2 : -ornament / 2;
            var corner = new Box("Corner", Pin.At(corners[i], ornament, ornament, x * 0.8f, y * 0.8f)) { Skin.Picture(picture) };
            if (Array.IndexOf(s_moving, id) >= 0)
                corner.Add(new TweenAnimator
                {
                    AfterEntrySequence = Moves.Sway(i % 2 == 0 ? SwayDegrees : -SwayDegrees, SwaySeconds),
                    Looping = true, LoopType = LoopKind.Yoyo,
                });
            frame.Add(corner);
        }
        return frame;
    }
}

using Quorvik.Core;
using Quorvik.UI;

/// <summary>Shows the caption of the current control, below it or, if there is no room, above it.</summary>
sealed class CaptionView : SingletonBehaviour<CaptionView>
{
    const float Height = 40;
    /// <summary>The smallest distance from the sides of the screen. A menu's sheet ends a little farther out.</summary>
    const float Aside = Gap.Roomy + Gap.Tight;
    /// <summary>In seconds. Without this delay, captions would flash when the mouse only passes over them.</summary>
    const double Rest = 0.3;

    Box m_room = null!, m_plate = null!;
    LocaliseSmartText m_text = null!;
    Caption? m_about;
    double m_since;

    protected override void OnCreate()
    {
        base.OnCreate();
        var words = Ui.Label(Words.Of(""), TextSize.Small, colour: Palette.Cream);
        m_text = words.Get<LocaliseSmartText>()!;
        Owner.Add(new Box("Captions")
        {
            new Canvas { Layer = WindowLayers.Overlays },
            new Box("Clear of notches")
            {
                new TitleSafeArea(),
                new Box("Caption", Pin.At(Align.Centre, 0, Height), active: false)
                {
                    new CanvasGroup { TakesPointers = false }, Skin.Surface("plate"), new SizeFitter { Fits = Axis.Width },
                    new Row { Padding = new(Gap.Base, 0), Alignment = Align.Centre },
                    new TweenAnimator { EntrySequence = Moves.FadeIn() },
                    words,
                }.As(out m_plate),
            }.As(out m_room),
        });
    }

    protected override void OnLateUpdate()
    {
        // A selected control may be in a panel that is hidden for a moment.
        var about = Caption.Current is { } current && CanvasGroup.Shows(current.Transform) ? current : null;
        if (about != m_about)
        {
            (m_about, m_since) = (about, Clock.Now);
            m_plate.Active = false;
        }
        if (m_about == null || Clock.Now < m_since + Rest) return;
        if (!m_plate.Active)
        {
            m_text.SetText(m_about.Text);
            m_plate.Active = true;
        }
        Place(m_about.Around?.Transform ?? (RectTransform)m_about.Transform);
    }

    void Place(RectTransform control)
    {
        const float gap = Gap.Hair;
        var room = (RectTransform)m_room.Transform;
        var (all, about, size) = (room.Rect, control.In(room), m_plate.Transform.Rect.Size);
        float away = (about.Height + size.Y) / 2 + gap;
        float y = about.Centre.Y - away - size.Y / 2 > all.Min.Y + gap ? about.Centre.Y - away : about.Centre.Y + away;
        float most = MathF.Max((all.Width - size.X) / 2 - Aside, 0);
        m_plate.Transform.AnchoredPosition = new(Math.Clamp(about.Centre.X - all.Centre.X, -most, most), y - all.Centre.Y);
    }
}

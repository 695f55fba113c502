using Quorvik.UI;

namespace Quorvik.Tutorial;

/// <summary>Finds the place beside a control at which an arrow covers the fewest words, buttons and pictures.</summary>
sealed class ArrowRoom
{
    /// <summary>How much it counts when the whole arrow lies on something.</summary>
    const float Words = 4, Buttons = 2, Pictures = 1, Outside = 20;
    /// <summary>How much another side than the usual one counts, so that the usual place is used if it is free.</summary>
    const float OtherSide = 0.5f;
    /// <summary>How much a greater distance counts.</summary>
    const float Distance = 0.3f;
    /// <summary>Distances in units. The second one leaves room for a caption of the control.</summary>
    static readonly float[] s_away = [0, 44];
    /// <summary>Larger pictures are backgrounds, as a share of the room.</summary>
    const float LargestPicture = 0.1f;

    static readonly HighlightOrientation[] s_sides = Enum.GetValues<HighlightOrientation>().Distinct().ToArray();

    readonly List<Graphic> m_graphics = [];
    readonly List<Selectable> m_buttons = [];
    readonly List<(Rect Place, float Weight)> m_things = [];

    /// <param name="room">The parent of the arrow.</param>
    /// <param name="size">The length and width of the arrow, with the space in which it swings.</param>
    /// <param name="note">The size of a note at the other end of the arrow, which must be inside the room.</param>
    public (HighlightOrientation Side, float Away) Find(RectTransform target, RectTransform room, Vector2 size, Vector2 note,
        HighlightOrientation wanted)
    {
        var about = target.In(room);
        Collect(target, room, about.Grown(s_away[^1] + size.X));
        var (best, least) = ((wanted, 0f), float.MaxValue);
        foreach (var side in s_sides)
            foreach (float away in s_away)
            {
                var arrow = Place(about, side, away, size);
                float cost = Cost(arrow, room.Rect) + (side == wanted ? 0 : OtherSide) + (away > 0 ? Distance : 0);
                if (side != wanted && !HasRoom(arrow, side, note, room.Rect)) cost += Outside;
                if (cost < least) (best, least) = ((side, away), cost);
            }
        return best;
    }

    static Rect Place(Rect about, HighlightOrientation side, float away, Vector2 size)
    {
        var back = -TutorialArrow.WayOf(side);
        if (back.X == 0) size = new(size.Y, size.X);
        var middle = about.Centre + back * (about.Size / 2 + size / 2 + new Vector2(away));
        return Rect.Between(middle - size / 2, middle + size / 2);
    }

    /// <summary>Whether the note fits between the arrow and the edge of the room.</summary>
    static bool HasRoom(Rect arrow, HighlightOrientation side, Vector2 note, Rect room) => side switch
    {
        HighlightOrientation.PointDown => arrow.Max.Y + note.Y <= room.Max.Y,
        HighlightOrientation.PointUp => arrow.Y - note.Y >= room.Y,
        HighlightOrientation.PointLeft => arrow.Max.X + note.X <= room.Max.X,
        _ => arrow.X - note.X >= room.X,
    };

    float Cost(Rect arrow, Rect room)
    {
        float all = arrow.Width * arrow.Height, cost = Outside * (1 - Area(arrow.Common(room)) / all);
        foreach (var (place, weight) in m_things) cost += weight * Area(arrow.Common(place)) / all;
        return cost;
    }

    static float Area(Rect place) => place.Width * place.Height;

    /// <summary>Finds what can be seen near the target, on its own canvas and on those between it and the arrow.</summary>
    void Collect(RectTransform target, RectTransform room, Rect near)
    {
        m_things.Clear();
        m_graphics.Clear();
        m_buttons.Clear();
        Scenes.FindAll(m_graphics);
        Scenes.FindAll(m_buttons);
        int lowest = LayerOf(target) ?? 0, arrows = LayerOf(room) ?? int.MaxValue;
        foreach (var button in m_buttons)
            if (button.IsUsable) Add((RectTransform)button.Transform, Buttons);
        foreach (var graphic in m_graphics)
            if (graphic is ASmartText { Text.Length: > 0 } text) Add(text.Transform, Words, text);
            else if (graphic is RawImage or Image { Kind: ImageKind.Simple, ActiveSprite: not null }) Add(graphic.Transform, Pictures);
        m_graphics.Clear();
        m_buttons.Clear();

        void Add(RectTransform thing, float weight, ASmartText? text = null)
        {
            if (LayerOf(thing) is not { } layer || layer < lowest || layer >= arrows) return;
            if (thing.IsWithin(target) || target.IsWithin(thing)) return;
            var place = thing.In(room);
            if (text != null) place = Letters(text, place);
            if (thing.Owner.GetAbove<RectMask>() is { } mask) place = place.Common(((RectTransform)mask.Transform).In(room));
            if (!place.Overlaps(near) || weight == Pictures && Area(place) > LargestPicture * Area(room.Rect) || IsFaded(thing)) return;
            m_things.Add((place, weight));
        }
    }

    /// <summary>Null for things on canvases in the world.</summary>
    static int? LayerOf(RectTransform thing) =>
        thing.Owner.GetAbove<Canvas>()?.Root is { Kind: not CanvasKind.World } canvas ? canvas.Layer : null;

    /// <summary>The part of a label's box in which its letters are.</summary>
    static Rect Letters(ASmartText text, Rect place)
    {
        var box = text.Transform.Rect.Size;
        if (box.X <= 0 || box.Y <= 0) return place;
        var size = Vector2.Min(text.Layout.ComputedDimension / box, Vector2.One) * place.Size;
        var min = place.Min + (place.Size - size) * ASmartText.GetTextAnchorPivot(text.Alignment);
        return Rect.Between(min, min + size);
    }

    static bool IsFaded(Transform? at)
    {
        for (; at != null; at = at.Parent)
            if (at.Owner.Get<CanvasGroup>() is { Enabled: true, Alpha: 0 }) return true;
        return false;
    }
}

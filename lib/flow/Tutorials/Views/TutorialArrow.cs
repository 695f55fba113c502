namespace Quorvik.Tutorial;

/// <summary>The direction in which an arrow points.</summary>
public enum HighlightOrientation
{
    PointDown, PointUp, PointLeft, PointRight,
    Above = PointDown, Below = PointUp, Left = PointLeft, Right = PointRight,
}

/// <summary>An arrow that swings beside its target and points at it.</summary>
public sealed class TutorialArrow : ATutorialView
{
    const float Gap = 14, Swing = 9, SwingsASecond = 1.1f, Quickness = 10;
    /// <summary>Seconds between two checks of what the arrow covers, as the screen below can change.</summary>
    const float SecondsBetweenChecks = 0.3f;

    readonly ArrowRoom m_room = new();
    HighlightOrientation m_wanted;
    Vector2 m_note;
    double m_nextCheck;
    float m_goal;

    /// <summary>The direction in which it points: the wanted one, unless it would cover something there.</summary>
    public HighlightOrientation Direction { get; private set; }
    /// <summary>The additional distance from its target, in units, if something belongs to the target there.</summary>
    public float Away { get; private set; }

    internal static Vector2 WayOf(HighlightOrientation direction) => direction switch
    {
        HighlightOrientation.PointDown => -Vector2.UnitY,
        HighlightOrientation.PointUp => Vector2.UnitY,
        HighlightOrientation.PointLeft => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    /// <param name="note">The size of a note that is placed at the other end of the arrow.</param>
    public void Show(HighlightOrientation direction, string targetTag, int targetIndex = -1, Vector2 note = default)
    {
        m_note = note;
        m_wanted = Direction = direction;
        m_nextCheck = Away = m_goal = 0;
        Owner.Active = true;
        SetTarget(targetTag, targetIndex);
    }

    public override void Hide()
    {
        base.Hide();
        Owner.Active = false;
    }

    protected override void Position()
    {
        var (arrow, way) = (Area.Pin, WayOf(Direction));
        // Without a target it is placed outside the screen.
        var place = new Vector2(-10_000);
        if (CurrentTarget != null)
        {
            var (about, room) = ((RectTransform)CurrentTarget.Transform, (RectTransform)Transform.Parent!);
            if (Clock.Now >= m_nextCheck)
            {
                var side = Direction;
                (Direction, m_goal) = m_room.Find(about, room, new(Gap + arrow.Size.Y + 2 * Swing, arrow.Size.X), m_note,
                    m_wanted);
                if (m_nextCheck == 0 || side != Direction) Away = m_goal;
                way = WayOf(Direction);
                m_nextCheck = Clock.Now + SecondsBetweenChecks;
            }
            Away = float.Lerp(Away, m_goal, MathF.Min(1, Quickness * Clock.RealDelta));
            var target = about.In(room);
            float away = Gap + Away + arrow.Size.Y / 2 + Swing * (1 + MathF.Sin((float)(Clock.Now * SwingsASecond % 1) * MathF.Tau));
            place = target.Centre - way * (target.Size / 2 + new Vector2(away));
        }
        Area.AnchoredPosition = place;
        Area.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.X, -way.Y));
    }
}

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
    const float Gap = 14, Swing = 9, SwingsASecond = 1.1f;

    HighlightOrientation m_direction;

    Vector2 Way => m_direction switch
    {
        HighlightOrientation.PointDown => -Vector2.UnitY,
        HighlightOrientation.PointUp => Vector2.UnitY,
        HighlightOrientation.PointLeft => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    public void Show(HighlightOrientation direction, string targetTag, int targetIndex = -1)
    {
        m_direction = direction;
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
        var arrow = Area.Pin;
        // Without a target it is placed outside the screen.
        var place = new Vector2(-10_000);
        if (CurrentTarget != null)
        {
            var target = ((RectTransform)CurrentTarget.Transform).In((RectTransform)Transform.Parent!);
            float away = Gap + arrow.Size.Y / 2 + Swing * (1 + MathF.Sin((float)(Clock.Now * SwingsASecond % 1) * MathF.Tau));
            place = target.Centre - Way * (target.Size / 2 + new Vector2(away));
        }
        Area.AnchoredPosition = place;
        Area.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(Way.X, -Way.Y));
    }
}

/// <summary>
/// Keeps the buttons that float above people, animals and places off the rest of the HUD. It would cover them, and the player couldn't read
/// or press them.
/// </summary>
static class FloatingButtons
{
    /// <summary>Half of the size of a button, in canvas units.</summary>
    static readonly Vector2 s_half = new(115, 42);

    /// <summary>Moves a button beside, above or below what would cover it.</summary>
    public static void KeepOffHud(RectTransform bounds, ref Vector2 at)
    {
        if (GameHUD.Current is not { } hud) return;
        StepAside(hud.Column, ref at);
        StepAside(hud.ControlsHUD.Dial, ref at);
        if (Input.LastDevice == DeviceKind.Touch) StepAside(hud.ControlsHUD.TouchButtons, ref at);
        var free = at;
        StayAbove(hud.Hints.Keys);
        if (hud.Hints.Said is { } said) StayAbove(said);
        StayAbove(hud.Notes.Group);
        StayBelow(hud.MenuButtons);
        StayBelow(hud.PowerUpsUI.SpeedBoostIcon);
        at = free;

        void StepAside(RectTransform control, ref Vector2 at)
        {
            var place = control.In(bounds);
            if (place.Grown(s_half).Contains(at)) at.X = place.Centre.X < 0 ? place.Max.X + s_half.X : place.X - s_half.X;
        }

        void StayAbove(CanvasGroup note)
        {
            if (note.Alpha > 0 && IsUnder(note.Transform, out var place)) free.Y = place.Max.Y + s_half.Y;
        }

        void StayBelow(SceneObject button)
        {
            if (button.IsActive && IsUnder(button.Transform, out var place)) free.Y = place.Y - s_half.Y;
        }

        bool IsUnder(Transform control, out Rect place) => (place = ((RectTransform)control).In(bounds)).Grown(s_half).Contains(free);
    }
}

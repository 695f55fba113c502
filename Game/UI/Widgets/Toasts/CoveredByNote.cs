using Quorvik.Tutorial;

/// <summary>
/// Measures what a note covers at a place: buttons and lists of the screen, the controls of the ride, the countdown of a race, what a
/// tutorial highlights, and the horse and rider who are shown there.
/// </summary>
sealed class CoveredByNote
{
    /// <summary>How many points of a note are checked for horse and rider.</summary>
    const int Columns = 12, Rows = 4;
    /// <summary>A note that is closer than this to horse and rider already counts as touching them.</summary>
    const int Clearance = Gap.Base;
    /// <summary>How far the body reaches around a bone, in metres.</summary>
    const float Flesh = 0.17f;
    /// <summary>The same for a horse's trunk.</summary>
    const float Trunk = 0.33f;
    /// <summary>The same for a horse's lower legs.</summary>
    const float Leg = 0.08f;

    /// <summary>Covering what a tutorial highlights is as bad as covering this many other controls.</summary>
    const int Highlight = 4;

    /// <summary>Covering a head is as bad as covering this much of the body.</summary>
    const int Face = 4;

    /// <summary>A note rather covers a map or nothing than a picture of horse and rider.</summary>
    const float Picture = 0.05f;

    static readonly string[] s_trunk = ["Trunk", "Belly", "Loin", "Pelvis", "Chest", "Withers"];

    readonly List<Selectable> m_buttons = [];
    readonly List<ScrollView> m_lists = [];
    readonly List<PosterUI> m_pictures = [];
    readonly List<Horse3DInstanceUI> m_horses = [];
    readonly List<Avatar3DInstanceUI> m_riders = [];
    readonly List<CourseCountdown> m_countdowns = [];
    readonly List<Camera> m_cameras = [];
    readonly List<(Rect Place, int Weight)> m_body = [];

    /// <summary>Finds what the active window shows now.</summary>
    public void Look(RectTransform room)
    {
        m_buttons.Clear();
        m_lists.Clear();
        m_pictures.Clear();
        m_horses.Clear();
        m_riders.Clear();
        m_countdowns.Clear();
        m_cameras.Clear();
        m_body.Clear();
        HxWindow.ActiveWindow?.Owner.GetAllBelow(m_buttons, inactive: false);
        HxWindow.ActiveWindow?.Owner.GetAllBelow(m_lists, inactive: false);
        HxWindow.ActiveWindow?.Owner.GetAllBelow(m_pictures, inactive: false);
        // A popup blurs the horse behind it.
        if (HxWindow.ActiveWindow?.Owner.GetBelow<Darkenator>(inactive: false) != null) return;
        Scenes.FindAll(m_horses);
        Scenes.FindAll(m_riders);
        Scenes.FindAll(m_countdowns);
        Scenes.FindAll(m_cameras);
        foreach (var horse in m_horses) AddBody(horse.Owner, room, Trunk);
        foreach (var rider in m_riders) AddBody(rider.Owner, room, Flesh);
    }

    /// <summary>
    /// The number of controls and highlighted parts below the note, and the share of the note that lies on horse and rider.
    /// </summary>
    public float Count(RectTransform room, Rect note)
    {
        float count = 0;
        foreach (var button in m_buttons)
            if (button.IsUsable && IsCovered(button.Transform)) count++;
        foreach (var list in m_lists)
            if (IsCovered(list.Transform)) count++;
        foreach (var picture in m_pictures)
            if (IsCovered(picture.Transform)) count += Picture;
        foreach (var countdown in m_countdowns)
            if (countdown.Figure.IsActive && IsCovered(countdown.Figure.Transform)) count++;
        if (HxWindow.ActiveWindow is GameScreen && GameHUD.Current?.ControlsHUD is { Owner.IsActive: true } ride)
        {
            if (IsCovered(ride.Dial)) count++;
            if (Input.LastDevice == DeviceKind.Touch && IsCovered(ride.TouchButtons)) count++;
        }
        if (TutorialViewController.Exists && TutorialViewController.Instance.Darkenator is HxTutorialDarkenator darkener)
            foreach (var lit in darkener.LitTargets)
                if (lit && IsCovered(lit.Transform)) count += Highlight;
        return count + ShareOnBodies(note);

        bool IsCovered(Transform thing) => ((RectTransform)thing).In(room).Overlaps(note);
    }

    /// <summary>The share of the note that lies on horse and rider; heads count more.</summary>
    public float ShareOnBodies(Rect note)
    {
        if (m_body.Count == 0) return 0;
        note = note.Grown(Clearance);
        int hits = 0;
        for (int i = 0; i < Columns * Rows; i++)
        {
            var point = note.Min + note.Size * new Vector2((i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows);
            int most = 0;
            foreach (var (place, weight) in m_body)
                if (weight > most && place.Contains(point)) most = weight;
            hits += most;
        }
        return (float)hits / (Columns * Rows);
    }

    void AddBody(SceneObject figure, RectTransform room, float trunk)
    {
        if (m_cameras.Find(camera => camera.OnScreen && (camera.Layers & 1u << figure.Layer) != 0) is not { } eye
            || figure.GetBelow<SkinnedRenderer>(inactive: false) is not { } skin) return;
        foreach (var bone in skin.Bones)
        {
            if (bone == null) continue;
            string name = bone.Owner.Name;
            float flesh = s_trunk.Contains(name) ? trunk
                : name.Contains("Cannon") || name.Contains("Pastern") || name.Contains("Hoof") ? Leg : Flesh;
            var (middle, side) = (eye.ToScreen(bone.Position), eye.ToScreen(bone.Position + eye.Transform.Right * flesh));
            if (middle.Z > 0 && room.FromScreen(new(middle.X, middle.Y), out var at) && room.FromScreen(new(side.X, side.Y), out var edge))
                m_body.Add((new Rect(at.X, at.Y, 0, 0).Grown(Vector2.Distance(at, edge)), name == "Head" ? Face : 1));
        }
    }
}

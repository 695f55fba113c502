/// <summary>The common layout of the pause menus.</summary>
static class RacePause
{
    public const float PictureWidth = 420;
    /// <summary>Wide enough for three buttons with long texts.</summary>
    const float Width = 1000;

    /// <param name="views">Pass the course to all elements.</param>
    /// <param name="course">Picture, name and details of the course.</param>
    /// <param name="answers">The buttons before the one that continues the race.</param>
    public static Box Card(IEnumerable<Component> views, IEnumerable<SceneObject> course, IEnumerable<SceneObject> answers, Action rideOn)
    {
        var about = new Box("Course") { new Column { Spacing = Gap.Tight, Alignment = Align.Top } };
        foreach (var view in views) about.Add(view);
        foreach (var part in course) about.Add(part);
        return Ui.Popup("barrels.pause.title", [about, Ui.Text(Words.Of("barrels.pause.body"))],
            [.. answers, Ui.MainButton(Words.Of("barrels.pause.ride_on"), rideOn, "Ride on", "horseshoe")], Width);
    }
}

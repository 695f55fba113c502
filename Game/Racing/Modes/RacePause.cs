using Quorvik.UI;

/// <summary>The window in which every kind of race waits while the rider makes up her mind.</summary>
static class RacePause
{
    public const float PictureWidth = 420;
    /// <summary>Room for three answers, also in long words.</summary>
    const float Width = 1000;

    /// <param name="views">Tell all that stands here which course it is.</param>
    /// <param name="course">Its picture, its name, and whatever else there is to know of it.</param>
    /// <param name="answers">Before the one that goes on.</param>
    public static Box Card(IEnumerable<Component> views, IEnumerable<SceneObject> course, IEnumerable<SceneObject> answers, Action rideOn)
    {
        var about = new Box("Course") { new Column { Spacing = Gap.Tight, Alignment = Align.Top } };
        foreach (var view in views) about.Add(view);
        foreach (var part in course) about.Add(part);
        return Ui.Popup("barrels.pause.title", [about, Ui.Text(Words.Of("barrels.pause.body"))],
            [.. answers, Ui.MainButton(Words.Of("barrels.pause.ride_on"), rideOn, "Ride on", "horseshoe")], Width);
    }
}

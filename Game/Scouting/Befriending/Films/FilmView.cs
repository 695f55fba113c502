/// <summary>A camera shot of a cinematic: the camera and the point it looks at each move from one position to another.</summary>
readonly record struct FilmView(double Start, double End, Vector3 From, Vector3 To, Vector3 Aim, Vector3 LastAim, float Field)
{
    const float Near = 0.05f, Far = 3000;

    /// <summary>Adds a camera for this shot to the cinematic, and its tracks to the timeline.</summary>
    public void AddTo(Timeline timeline, CameraTrack cameras, SceneObject film, Director director)
    {
        string name = $"Eye {Start}";
        var eye = new SceneObject(name) { new VirtualCamera { Priority = -1, Lens = new(Field, Near, Far) }.As(out var camera) };
        film.Add(eye);
        director[name] = eye;
        eye.Transform.Place(From, Angles.Look(Aim - From));
        cameras.Add(Start, camera);
        timeline.Add(new PlaceTrack(name) { { Start, From, Angles.Look(Aim - From) }, { End, To, Angles.Look(LastAim - To) } });
    }
}

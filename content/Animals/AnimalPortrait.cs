namespace Content.Animals;

/// <summary>Draws a small picture of an animal for lists.</summary>
static class AnimalPortrait
{
    public static Texture Paint(string id, Shape shape, Vector3[] measures)
    {
        bool flutters = id.EndsWith("butterfly");
        var places = flutters ? shape.Points : Posed(shape, new(AnimalKinds.Of(id), measures));
        // The renderer expects texture coordinates here; they are used for the vertex colours instead.
        var painted = shape with { Uvs1 = [.. shape.Colours.Select(colour => (Vector4)((Colour)colour).ToLinear())] };
        var canvas = new IconCanvas(flutters ? 20 : 62, flutters ? 70 : 8);
        canvas.Add(painted.ToMesh(), i => places[i], spot => Lively(spot.Uv1.AsVector3()));
        return canvas.Draw().ToTexture();
    }

    /// <summary>Increases brightness and saturation, as there is no sunlight in the menus.</summary>
    static Vector3 Lively(Vector3 colour)
    {
        var grey = new Vector3(Vector3.Dot(colour, new(0.3f, 0.59f, 0.11f)));
        return Vector3.Max(Vector3.Lerp(grey, colour, 1.35f), Vector3.Zero) * 1.35f;
    }

    static Vector3[] Posed(Shape shape, AnimalFrame frame)
    {
        var (pose, rig) = (new AnimalPose(), new AnimalRig(frame));
        AnimalMoves.Stand(pose, frame, 0);
        rig.Solve(pose);
        var places = new Vector3[shape.Points.Length];
        for (int i = 0; i < places.Length; i++)
        {
            var weights = shape.Weights[i];
            places[i] = Vector3.Transform(shape.Points[i], rig.Bones[weights.A]) * weights.Shares.X
                + Vector3.Transform(shape.Points[i], rig.Bones[weights.B]) * weights.Shares.Y
                + Vector3.Transform(shape.Points[i], rig.Bones[weights.C]) * weights.Shares.Z
                + Vector3.Transform(shape.Points[i], rig.Bones[weights.D]) * weights.Shares.W;
        }
        return places;
    }
}

using Quorvik.Graphics.MeshUtils;

namespace Content;

/// <summary>Renders icons of clothes, faces, hair and builds from baked meshes.</summary>
sealed class PersonIcons(BakedAssets baked)
{
    const string UsualFace = "Face/Open", UsualHair = "Hair/Bun", Nothing = "";

    enum Part { Head, Face, Eye }

    public Picture Paint(AvatarCosmeticDef piece) => piece.Slot switch
    {
        AvatarCosmeticSlot.Face => Head($"Face/{piece.Model}", UsualHair, new() { Freckles = piece.Freckles }, Part.Face),
        AvatarCosmeticSlot.Hair => Head(UsualFace, $"Hair/{piece.Model}", new()),
        AvatarCosmeticSlot.HairColour => Head(UsualFace, "Hair/Bob", new() { Hair = PersonPaint.Light(piece.Colours[0]) }),
        AvatarCosmeticSlot.SkinColour => Head(UsualFace, UsualHair, new() { Skin = Clear(PersonPaint.Light(piece.Colours[0])) }),
        AvatarCosmeticSlot.EyeColour => Head(UsualFace, Nothing, new() { Eyes = PersonPaint.Light(piece.Colours[0]) }, Part.Eye),
        AvatarCosmeticSlot.Body => Figure([.. piece.Build]),
        _ => Garment(piece),
    };

    Picture Garment(AvatarCosmeticDef piece)
    {
        var (yaw, pitch) = piece.Slot switch
        {
            AvatarCosmeticSlot.Hat => (28, 12), AvatarCosmeticSlot.Footwear or AvatarCosmeticSlot.Hosiery => (42, 16), _ => (14, 4),
        };
        var canvas = new IconCanvas(yaw, pitch);
        // At this size, the thin peaks of hats look better in a simpler mesh.
        var mesh = baked.Get<Mesh>($"Rider/{piece.Model}/{(piece.Slot == AvatarCosmeticSlot.Hat ? 1 : 0)}");
        canvas.Add(mesh, Standing(mesh, mesh.Positions.ToArray()), Cloth(piece).At);
        return canvas.Draw();
    }

    static PersonPaint Cloth(AvatarCosmeticDef piece)
    {
        Vector3 Dye(int which, uint usual) => piece.Colours.Count > which ? PersonPaint.Light(piece.Colours[which])
            : PersonPaint.Light(usual);
        var first = Dye(0, 0xFFFFFF);
        return new()
        {
            Dyes = [first, piece.Colours.Count > 1 ? Dye(1, 0) : first, Dye(2, AvatarTemplates.Buttons)],
            Weave = piece.Weave, WeaveSize = piece.Size,
            Second = piece.Second == "" ? first : PersonPaint.Light(piece.Second),
        };
    }

    /// <summary>
    /// Renders a head, or only a part of it from near. Long hair hangs down the back, so it is shown with the shoulders and more from the
    /// side.
    /// </summary>
    Picture Head(string face, string hair, PersonPaint colours, Part part = Part.Head)
    {
        const float shoulders = 1.36f, side = 62;
        var hanging = hair == Nothing ? [] : baked.Get<Mesh>($"Rider/{hair}/1").Positions.ToArray();
        bool isLong = hanging.Any(static place => place.Y < shoulders);
        var canvas = part == Part.Head ? new IconCanvas(isLong ? side : 18, 4) : new(0, 0) { IsRound = true };
        var paint = colours.WithFace(baked.Get<Texture>($"Rider/{face}/Blood"), baked.Get<Texture>($"Rider/{face}/Marks"));
        var mesh = baked.Get<Mesh>($"Rider/{face}/0");
        var calm = new MeshData(mesh);
        baked.Use(() => new FaceMoods(face["Face/".Length..]).GetMeshOverride(0, Mood.Neutral)(calm));
        var places = PlacesOf(calm);
        canvas.Add(mesh, i => places[i], paint.At);
        if (hair != Nothing)
        {
            canvas.Add(baked.Get<Mesh>($"Rider/{hair}/1"), i => hanging[i], paint.At);
        }
        if (isLong)
        {
            var body = baked.Get<Mesh>("Rider/Body/0");
            canvas.Add(body, Standing(body, body.Positions.ToArray()), paint.Clothed, isFramed: false);
        }
        if (part == Part.Eye) canvas.Frame = EyeOf(mesh, places, canvas);
        else if (part == Part.Face) canvas.Frame = Bounds.Around(canvas.Seen(new(0, 1.538f, 0)), new(0.185f));
        return canvas.Draw();
    }

    /// <summary>Lightens dark skin, as otherwise the face can't be seen in a small picture. Darker skin still looks darker.</summary>
    static Vector3 Clear(Vector3 skin)
    {
        const float clear = 0.15f;
        float brightness = Vector3.Dot(skin, new(0.2126f, 0.7152f, 0.0722f));
        return skin * MathF.Max(1, MathF.Sqrt(clear / brightness));
    }

    /// <summary>Returns the area of the right eye with lids and eyebrow.</summary>
    static Bounds EyeOf(Mesh mesh, Vector3[] places, IconCanvas canvas)
    {
        var eye = Bounds.Empty;
        foreach (uint corner in mesh.Indices[mesh.SubMeshes[1].IndexStart..])
            if (places[(int)corner].X > 0) eye = eye.With(canvas.Seen(places[(int)corner]));
        return Bounds.Around(eye.Centre, eye.Size * 1.7f);
    }

    /// <summary>
    /// Renders a person of this build from the front, from the hips up. The arms are held away from the body, so that the waist can be
    /// seen. The build is exaggerated, as otherwise all would look the same in a small picture.
    /// </summary>
    Picture Figure(float[] build)
    {
        const float hips = 0.78f, armsOut = 22, overdone = 3, most = 3;
        var mesh = baked.Get<Mesh>("Rider/Body/0");
        var source = new MeshData(mesh);
        var bent = source.Copy();
        var cage = new DeformationCageModifier(baked.Use(AvatarCage.Read))
        {
            ShapeWeights = [.. BodyBuild.Units.Select((unit, i) =>
                new DeformationCageModifier.ShapeWeight(unit.Name, Math.Clamp(build[i] * overdone, -most, most)))],
        };
        cage.Modify(source, bent, new(source));
        var canvas = new IconCanvas(0, 0);
        var (blood, marks) = (baked.Get<Texture>($"Rider/{UsualFace}/Blood"), baked.Get<Texture>($"Rider/{UsualFace}/Marks"));
        var paint = new PersonPaint().WithFace(blood, marks);
        Add($"{UsualFace}/0", paint.At);
        Add($"{UsualHair}/1", paint.At);
        canvas.Add(mesh, Standing(mesh, PlacesOf(bent), armsOut), paint.Clothed, isFramed: false);
        canvas.Frame = canvas.Frame.With(canvas.Seen(new(0, hips, 0)));
        return canvas.Draw();

        void Add(string name, Func<IconSpot, Vector3> colours)
        {
            var part = baked.Get<Mesh>($"Rider/{name}");
            var places = part.Positions.ToArray();
            canvas.Add(part, i => places[i], colours);
        }
    }

    static Vector3[] PlacesOf(MeshData mesh)
    {
        var places = MeshDataUtils.GetReadOnlyVertexDataSlice<Vector3>(mesh, VertexAttribute.Position);
        return [.. Enumerable.Range(0, places.Length).Select(i => places[i])];
    }

    /// <summary>Returns a function that converts the pose in which things are modelled to a standing one.</summary>
    /// <param name="armsOut">How far the arms are held away from the body, in degrees.</param>
    static Func<int, Vector3> Standing(Mesh mesh, Vector3[] places, float armsOut = 0)
    {
        var shoulder = RiderMotion.Skeleton.Joint[(int)RiderMotion.Bone.UpperArmR];
        var weights = mesh.Weights.ToArray();
        return i =>
        {
            var (a, b, c, d, shares) = weights[i];
            Vector3 Of(int bone, float share) => share == 0 ? default : Held((RiderMotion.Bone)bone, places[i]) * share;
            return Of(a, shares.X) + Of(b, shares.Y) + Of(c, shares.Z) + Of(d, shares.W);
        };

        Vector3 Held(RiderMotion.Bone bone, Vector3 place)
        {
            place = RiderFlesh.Standing(bone, place);
            float side = bone switch
            {
                >= RiderMotion.Bone.UpperArmR and <= RiderMotion.Bone.TipsR => 1,
                >= RiderMotion.Bone.UpperArmL and <= RiderMotion.Bone.TipsL => -1,
                _ => 0,
            };
            if (armsOut == 0 || side == 0) return place;
            var joint = shoulder * new Vector3(side, 1, 1);
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(armsOut * side));
            return joint + Vector3.Transform(place - joint, turn);
        }
    }
}

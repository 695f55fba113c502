using Content.Valley;

namespace Content.Courses;

/// <summary>Bakes all barrel courses. Reports an error if a course leads into an obstacle or up a steep slope.</summary>
sealed class CoursesRecipe() : ARecipe(BarrelRacesDatabase.Bundle, Table)
{
    const string Table = $"tables/{nameof(BarrelRacesTable)}.json", Source = "Courses/CoursePlan.cs";
    /// <summary>How many metres beside the line must be free.</summary>
    const float Free = 1.3f;
    /// <summary>The steepest slope of a line, in metres per metre.</summary>
    const float Steepest = 0.2f;

    public override void Bake(BundleWriter into)
    {
        var crowd = PlacedThings.Current;
        foreach (var plan in CoursePlan.All)
        {
            var layout = new CourseBuilder(plan, crowd.Land).Build();
            Check(plan, layout, crowd);
            into.Add(BarrelCourseBuilder.LayoutOf(plan.Id), layout.Write());
            into.Add(BarrelCourseBuilder.LineOf(plan.Id), CourseRibbon.Lay(layout.Line, crowd.Land.At));
            var picture = CoursePicture.Draw(plan, layout, crowd);
            into.Add(picture.Name = $"{BarrelCourseBuilder.PictureOf(plan.Id)}/Texture", picture);
            into.Add(BarrelCourseBuilder.PictureOf(plan.Id), new Sprite { Texture = picture });
            foreach (var template in (Prefab[])[Prefab.Of(BarrelCourseBuilder.Build, plan.Id),
                Prefab.Of(BarrelCourseBuilder.Surroundings, plan.Id)])
                into.Add(template.Name, template);
        }
        foreach (var (number, race) in ((BarrelRaceDef[])BalancingFile.Read(Text(Table), typeof(BarrelRaceDef))).Index())
            if (Array.Find(CoursePlan.All, plan => plan.Id == race.CourseID) is not { } plan)
                Fault(Table, $"row {number + 1} ({race.BarrelRacingID})", "courseID", $"there is no course \"{race.CourseID}\"");
            else if (plan.Barrels.Length != race.TotalBarrels)
                Fault(Table, $"row {number + 1} ({race.BarrelRacingID})", "totalBarrels", $"the course has {plan.Barrels.Length}");
    }

    void Check(CoursePlan plan, BarrelCourseLayout layout, PlacedThings crowd)
    {
        foreach (var point in layout.Line)
        {
            var (x, z) = (point.Position.X, point.Position.Z);
            if (crowd.Land.DepthAt(x, z) > 0.3f) Fault(Source, plan.Id, "line", $"it leads through water at ({x:0}, {z:0})");
            if (MathF.Abs(point.NextDir.Y) > Steepest) Fault(Source, plan.Id, "line", $"it is steep at ({x:0}, {z:0})");
        }
        foreach (var spot in crowd.Spots) CheckThing(plan, layout, PlacedThings.ThingAt(spot), spot.Place, spot.Heading, spot.Scale);
        foreach (var (kind, x, z, heading) in plan.Around) CheckThing(plan, layout, kind, new(x, 0, z), heading, 1);
    }

    void CheckThing(CoursePlan plan, BarrelCourseLayout layout, Thing thing, Vector3 place, float heading, float scale)
    {
        const float far = 60;
        if (MathF.Abs(place.X - plan.From.X) > far || MathF.Abs(place.Z - plan.From.Y) > far) return;
        var home = Quaternion.Conjugate(Angles.Yaw(heading));
        foreach (var solid in thing.Solids)
            foreach (var point in layout.Line)
            {
                var inside = Vector3.Transform((point.Position - place) with { Y = 0 }, home) / scale - solid.Centre;
                var half = solid.Kind == SolidKind.Post ? new(solid.Size.X) : new Vector2(solid.Size.X, solid.Size.Z) / 2;
                var beyond = Vector2.Max(Vector2.Abs(new(inside.X, inside.Z)) - half, default) * scale;
                if (beyond.Length() > Free) continue;
                Fault(Source, plan.Id, "line", $"{thing.Name} stands in the way at ({place.X:0.0}, {place.Z:0.0})");
                return;
            }
    }
}

using System.Reflection;
using Game;

namespace Content;

/// <summary>
/// Bakes one kind of clothes. Each garment is sculpted once and thinned out for four levels: portrait, play, far and farther.
/// Names run "Rider/Shirt/1", with how far its corners move for a unit of each build in "Rider/Shirt/1/Hips".
/// </summary>
abstract class AWardrobeRecipe(string name) : ARecipe(name)
{
    /// <summary>Share of a piece's triangles that each level keeps.</summary>
    static readonly float[] s_levels = [2, 0.665f, 0.30f, 0.11f];

    protected static readonly RiderHead Head = new(new());
    static readonly RiderBody s_body = new(default, Head);

    /// <summary>Clothes are cut from the whole body; what lies deep in it is never seen.</summary>
    static float Buried(Vector3 p) => s_body.All(p) + 0.012f;

    protected abstract AWardrobe For(RiderBody body);

    public override void Bake(BundleWriter into) =>
        AddAll(into, "", For(new(default, Head)), [.. BodyBuild.Units.Select(unit => For(new(unit.Build, Head)))]);

    /// <summary>Every garment goes by the name of the method that cuts it.</summary>
    protected static void AddAll(BundleWriter into, string prefix, AWardrobe own, AWardrobe[] others) =>
        Parallel.ForEach(own.GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance)
            .Where(m => m.ReturnType == typeof(Garment)), method =>
        {
            Garment Cut(AWardrobe wardrobe)
            {
                var garment = (Garment)method.Invoke(wardrobe, null)!;
                return garment with { Pieces = [.. garment.Pieces.Select(piece => piece with { Hidden = piece.Hidden ?? Buried })] };
            }
            Add(into, prefix + method.Name, Cut(own), [.. others.Select(Cut)]);
        });

    /// <param name="more">Adds what else belongs to a level, by the level's name.</param>
    /// <param name="builds">The same garment cut for a unit of each build; none when builds make no difference.</param>
    protected static void Add(BundleWriter into, string name, Garment garment, Garment[] builds, Action<string, Seamstress>? more = null)
    {
        into.Add($"Rider/{name}", new GarmentCut[] { new(garment.Layer, garment.Covers, garment.Bulk) });
        Shape[] shapes = [.. garment.Pieces.Select(Seamstress.Sculpt)];
        for (int level = 0; level < s_levels.Length; level++)
        {
            var seamstress = new Seamstress();
            for (int i = 0; i < shapes.Length; i++)
            {
                var piece = garment.Pieces[i];
                shapes[i] = Reduce.To(shapes[i], (int)(level == 0 && piece.Finest > 0 ? piece.Finest
                    : piece.Triangles * s_levels[level]) / (piece.Uneven ? 1 : 2), piece.Care);
                if (level > 0 || i > 0 || garment.Fine == null) seamstress.Add(piece, shapes[i],
                    [.. builds.Select(build => build.Pieces[i].Field)]);
            }
            if (level == 0 && garment.Fine is { } fine) AddLocks(seamstress, new(Head, new(default, Head), fine));
            into.Add($"Rider/{name}/{level}", seamstress.ToMesh());
            for (int unit = 0; unit < builds.Length; unit++) into.Add($"Rider/{name}/{level}/{BodyBuild.Units[unit].Name}",
                seamstress.Moved(unit));
            more?.Invoke($"Rider/{name}/{level}", seamstress);
        }
    }

    static void AddLocks(Seamstress seamstress, Locks locks)
    {
        seamstress.Add(locks.Coat, Reduce.To(Seamstress.Sculpt(locks.Coat), locks.Coat.Finest), []);
        seamstress.Add(locks.Strands);
    }
}

using Content;

public class HairTests
{
    /// <summary>Each plait is one piece, begins in the hair behind the ear, and lies on the chest.</summary>
    [Fact]
    public void Two_plaits_hang_from_the_head_and_touch_the_chest()
    {
        const float thickest = 0.065f;
        var head = new RiderHead(new());
        var body = new RiderBody(default, head);
        var pieces = new Hairstyles(body, head, hat: false).TwoPlaits().Pieces;
        var plait = Seamstress.Sculpt(pieces[1]);
        Assert.Contains(plait.Points, point => pieces[0].Field(point) < 0);
        Assert.All(plait.Points, point => Assert.InRange(body.All(point), -0.02f, thickest));

        int[] sites = plait.Sites();
        var reached = new HashSet<int> { sites[plait.Triangles[0]] };
        for (int before = 0; before < reached.Count;)
        {
            before = reached.Count;
            foreach (int[] corners in plait.Triangles.Chunk(3))
                if (corners.Any(corner => reached.Contains(sites[corner]))) reached.UnionWith(corners.Select(corner => sites[corner]));
        }
        Assert.Equal(plait.Triangles.Select(corner => sites[corner]).Distinct().Count(), reached.Count);
    }
}

using Content;
using HorseMotion;
using Quorvik.Graphics.MeshUtils;

public class HorseTests
{
    const float Frame60 = 1 / 60f;

    public static TheoryData<string, float> Rides => new()
    {
        { "Riding", 1.3f }, { "Pony", 1.3f }, { "Pony", 6 }, { "Draught", 3 }, { "Foal", 3 },
    };

    /// <summary>With legs of any length, the hooves reach the ground and stay where they were set down.</summary>
    [Theory, MemberData(nameof(Rides))]
    public void Hooves_reach_the_ground_for_every_build(string name, float speed)
    {
        var build = HorseBuild.All.Single(b => b.Name == name).Build;
        var frame = new Frame([.. Skeleton.Joint.Select(build.Place)], [build.Place(Joints.ForeToe), build.Place(Joints.HindToe)]);
        var horse = new Mover { Drive = new(0, 0, speed / MathF.Sqrt(frame.Size)), Rig = { Frame = frame } };
        var prints = new Vector3?[4];
        for (float time = 0; time < 8; time += Frame60)
        {
            horse.Place.Z += speed * Frame60 / frame.Size;
            horse.Update(Frame60 / MathF.Sqrt(frame.Size), null, 0);
            for (var hoof = Hoof.RightFore; hoof <= Hoof.LeftHind; hoof++)
            {
                var bone = hoof switch
                {
                    Hoof.RightFore => Bone.ForeHoofR, Hoof.LeftFore => Bone.ForeHoofL, Hoof.RightHind =>
                        Bone.HindHoofR, _ => Bone.HindHoofL,
                };
                var toe = horse.ToWorld(horse.Rig.Carry(bone, frame.Toe(hoof)));
                if (!horse.Foot(hoof).IsDown || time < 3) prints[(int)hoof] = null;
                else if (prints[(int)hoof] is { } print) Assert.InRange(Vector3.Distance(toe, print), 0, 0.01f);
                else
                {
                    Assert.InRange(toe.Y, -0.01f, 0.01f);
                    prints[(int)hoof] = toe;
                }
            }
        }
    }

    /// <summary>
    /// Skin, hair and tack are adapted to each build. A pony's saddle must neither float above its back nor sink into it.
    /// </summary>
    [Theory, InlineData("Pony"), InlineData("Draught"), InlineData("Foal")]
    public void Skin_hair_and_tack_fit_every_build(string name)
    {
        using var app = new TestApp();
        App.Wait(Bundle.Open(Path.Combine(App.ContentFolder, "horse.bundle")));
        var build = HorseBuild.All.Single(b => b.Name == name).Build;
        var copy = new FastMeshCopy();
        copy.SetModifiers([new DeformationCageModifier(HorseTemplates.Cage) { ShapeWeights = [new(name, 1)] }]);
        foreach (string part in (string[])["BodyClose", "Body0", "Saddle0", "Blanket0", "Bridle0", "Stirrups0", "BreastCollar0",
            "HuntingCollar0", "LegBoots0", "Bandages0"])
        {
            Mesh source = Bundle.Get<Mesh>($"Horse/{part}"), bent = new();
            copy.BakeMesh(source, bent, VertexAttributeMapping.NO_COLOUR_ATTRIBUTES);
            for (int i = 0; i < source.Positions.Length; i++)
            {
                float off = Vector3.Distance(build.Place(source.Positions[i]), bent.Positions[i]);
                Assert.True(off < 0.01f, $"{part} is {off * 100:0.0} cm off at {source.Positions[i]}.");
            }
        }

        // The reins are a straight strap until joints that fit the build bend them.
        Mesh reins = Bundle.Get<Mesh>("Horse/Reins"), hung = new();
        copy.BakeMesh(reins, hung, VertexAttributeMapping.NO_COLOUR_ATTRIBUTES);
        Assert.Equal(reins.Positions.ToArray(), hung.Positions.ToArray());
    }

    [Fact]
    public void Joints_are_inside_the_body()
    {
        for (int bone = 0; bone < Skeleton.Moved; bone++)
            if ((Bone)bone is < Bone.Tail1 or > Bone.Tail5) Assert.InRange(HorseBody.Distance(Skeleton.Joint[bone]), -1, 0.02f);
    }
}

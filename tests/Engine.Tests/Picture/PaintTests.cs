using System.Runtime.InteropServices;

namespace Engine.Tests;

public sealed class PaintTests
{
    static readonly Colour32 s_red = new(255, 0, 0), s_green = new(0, 255, 0), s_blue = new(0, 0, 255),
        s_white = new(255, 255, 255), s_yellow = new(255, 255, 0);

    [PictureFact]
    public void All_ways_to_paint_use_the_same_orientation()
    {
        using var game = new PictureApp();
        var source = Corners();
        var picture = new RenderTexture(32, 32);

        Painter.Into(picture).Copy(source);
        Check("copy");
        Painter.Into(picture).Fill(new Material("Copy"), source);
        Check("fill");
        Painter.Into(picture).Draw(Sheet(-1, 1), 0, new Material("Plain") { MainTexture = source }, Matrix4x4.Identity);
        Check("mesh");
        var painter = Painter.Into(picture);
        painter.Copy(source);
        painter.Copy(painter.Current);
        Check("what is painted so far");
        var file = Texture.Decode(picture.Read(new(0, 0, 32, 32)).Encode(FileType.Png));
        Painter.Into(picture).Copy(file);
        Check("file");

        void Check(string way)
        {
            Assert.True(s_red == PictureApp.At(picture, 2, 2), $"{way}: lower left");
            Assert.True(s_green == PictureApp.At(picture, 29, 2), $"{way}: lower right");
            Assert.True(s_blue == PictureApp.At(picture, 2, 29), $"{way}: upper left");
        }
    }

    /// <summary>Their pixels are freed as soon as they are on the graphics card, and large ones are stored in another way.</summary>
    [PictureFact]
    public void Textures_from_a_bundle_are_drawn_and_can_still_be_read()
    {
        using var game = new PictureApp();
        string path = Path.Combine(App.DataFolder, "textures.bundle");
        var writer = new BundleWriter();
        foreach (int side in (int[])[16, 1024])
        {
            var texture = new Texture(side, side, mips: true) { Name = $"{side}" };
            MemoryMarshal.Cast<byte, Colour32>(texture.Pixels()).Fill(s_yellow);
            writer.Add(texture.Name, texture);
        }
        writer.Save(path);
        var bundle = Bundle.OpenNow(path)!;
        foreach (string name in bundle.Assets)
        {
            var texture = bundle.Load<Texture>(name)!;
            var picture = new RenderTexture(32, 32);
            Painter.Into(picture).Copy(texture);
            Assert.Equal(s_yellow, PictureApp.At(picture, 16, 16));
            Assert.Equal(s_yellow, MemoryMarshal.Cast<byte, Colour32>(texture.Pixels())[^1]);
        }
    }

    /// <summary>A horse's coat is painted like this: at a low quality first, and again when the quality rises.</summary>
    [PictureFact]
    public void A_picture_with_mipmaps_is_painted_at_the_size_that_the_quality_keeps()
    {
        using var game = new PictureApp();
        var source = Corners();
        var coat = new RenderTexture(512, 512, mipLevels: 4);
        foreach (var (leftOut, size) in ((int, int)[])[(1, 256), (0, 512), (2, 128)])
        {
            Quality.Levels.Clear();
            Quality.TextureMipsLeftOut = leftOut;
            Painter.Into(coat).Copy(source);
            coat.BuildMips();
            Assert.Equal((size, false), (coat.Whole.Width, coat.IsCoarse));
            var shown = new RenderTexture(32, 32);
            Painter.Into(shown).Copy(coat);
            Assert.Equal((s_red, s_green, s_blue), (PictureApp.At(shown, 2, 2), PictureApp.At(shown, 29, 2), PictureApp.At(shown, 2, 29)));
        }
        Quality.TextureMipsLeftOut = 0;
        Assert.True(coat.IsCoarse);
    }

    [PictureFact]
    public void Shader_values_for_one_material_slot_and_for_all_slots_are_combined()
    {
        using var game = new PictureApp();
        var mesh = Sheet(-1, 1);
        mesh.SubMeshes.AddRange([new(0, 6), new(0, 6)]);
        var material = new Material("Plain");
        var renderer = new MeshRenderer { Mesh = mesh, Materials = { material } };
        Scenes.Active.Add(new("Sheet") { renderer });
        var cyan = new Texture(1, 1);
        new byte[] { 0, 255, 255, 255 }.CopyTo(cyan.Pixels());
        cyan.Apply();

        renderer.Override(new() { ["_Colour"] = new Colour(1, 1, 0) });
        renderer.Override(new() { ["_MainTex"] = cyan }, 1);
        Assert.Equal(s_yellow, Shown(0));
        Assert.Equal(s_green, Shown(1));
        renderer.Override(null);
        renderer.Override(null, 1);
        Assert.Equal(s_white, Shown(1));
        cyan.Dispose();
        material.MainTexture = cyan;
        Assert.Equal(s_white, Shown(0));

        Colour32 Shown(int slot)
        {
            var picture = new RenderTexture(8, 8, depthBits: 24);
            Painter.Into(picture).Draw(renderer, slot);
            return PictureApp.At(picture, 4, 4);
        }
    }

    [PictureFact]
    public void Rendering_a_portrait_does_not_change_the_next_picture_of_the_level()
    {
        using var game = new PictureApp();
        Clock.Scale = 0;
        Scenes.Active.Add(new("Sun", turn: Angles.FromEuler(new(40, 30, 0))) { new Light { Shadows = true, Power = 3 } });
        Scenes.Active.Add(new("Ball", at: new(0, 0, 4)) { new MeshRenderer { Mesh = Sheet(-1, 1), Materials = { new("Standard") } } });
        Scenes.Active.Add(new("Eye") { new Camera { OnScreen = true } });
        var studio = new Camera
        {
            Enabled = false, Target = new(64, 64, depthBits: 24), Lighting = new() { Fog = { Colour = new(1, 0, 0), Density = 1 } },
        };
        Scenes.Active.Add(new("Studio") { studio });

        // The window system may still resize a new window.
        App.Frame(10);
        var before = Picture();
        studio.Render();
        Assert.Equal(before, Picture());
        Assert.NotEqual(default, PictureApp.At(studio.Target!, 32, 32));

        byte[] Picture()
        {
            byte[] pixels = [];
            Shoot().Forget();
            App.Frame(2);
            return pixels;

            async Task Shoot()
            {
                await Loop.EndOfFrame();
                pixels = BackBuffer.Read().Pixels().ToArray();
            }
        }
    }

    [PictureFact]
    public void A_tree_that_is_painted_for_the_distance_keeps_its_stem()
    {
        using var game = new PictureApp();
        var stem = Sheet(-0.3f, 0.3f);
        // Wood stores its girth where leaves store how far their corners are from the centre.
        foreach (ref var corner in stem.Uv(0)) corner.W = -8.2f;
        stem.Apply();
        var level = new InstanceLevel(0);
        level.Add(new() { Mesh = stem, Materials = { new("Plain") } }, Matrix4x4.Identity);
        var picture = new RenderTexture(32, 32);
        level.Paint(Painter.Into(picture, new(1, 0, 0)), slopes: false);
        Assert.Equal(s_red, PictureApp.At(picture, 2, 16));
        Assert.NotEqual(s_red, PictureApp.At(picture, 16, 16));
    }

    [PictureFact]
    public void A_pooled_texture_is_cleared_before_it_is_used_again()
    {
        using var game = new PictureApp();
        var first = RenderTexture.Rent(16, 16);
        Painter.Into(first, Colour.White);
        first.Return();
        var second = RenderTexture.Rent(16, 16);
        Assert.Same(first, second);
        Assert.Equal(new(0, 0, 0, 0), PictureApp.At(second, 3, 3));
        second.Return();
    }

    [PictureFact]
    public void An_error_in_a_shader_names_its_line_and_the_object_is_still_drawn()
    {
        using var game = new PictureApp();
        var lines = new List<string>();
        Journal.Written += line => lines.Add(line.Text);
        var shader = new Shader(new("Prop/Broken.glsl", """
            shader "Prop/Broken" lit
            property float _Wet = 1

            void shade(in Vertex v, inout Surface s) {
                s.Colour = nonsense;
            }
            """), isMissing: false);
        var picture = new RenderTexture(8, 8);
        Painter.Into(picture).Draw(Sheet(-1, 1), 0, new(shader), Matrix4x4.Identity);
        Assert.Contains(lines, line => line.Contains("Prop/Broken.glsl:5:"));
        Assert.True(shader.IsMissing);
        Assert.NotEqual(0, PictureApp.At(picture, 4, 4).R);
    }

    /// <summary>Red, green and blue in three corners, from the lower left.</summary>
    static Texture Corners()
    {
        var texture = new Texture(2, 2) { Filter = Filter.Sharp, Wrap = Wrap.Clamp };
        new byte[] { 255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255 }.CopyTo(texture.Pixels());
        texture.Apply();
        return texture;
    }

    internal static Mesh Sheet(float from, float to)
    {
        var mesh = new Mesh();
        mesh.Resize(4, 6, VertexParts.Positions | VertexParts.Normals | VertexParts.Uv0);
        for (int i = 0; i < 4; i++)
        {
            int x = i & 1, y = i >> 1;
            mesh.Positions[i] = new(x == 0 ? from : to, y == 0 ? from : to, 0);
            mesh.Normals[i] = -Vector3.UnitZ;
            mesh.Uv(0)[i] = new(x, y, 0, 0);
        }
        new uint[] { 0, 2, 3, 0, 3, 1 }.CopyTo(mesh.Indices);
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }
}

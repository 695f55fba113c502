namespace Engine.Tests;

public class DrawingTests
{
    [Fact]
    public void An_unchanged_screen_is_not_rebuilt_and_allocates_nothing()
    {
        var image = new Counting();
        using var screen = new TestScreen(new Box("Column")
        {
            new Column(),
            new Box("A") { image },
            new Box("B", Pin.At(Align.Left, 100, 100)) { new Image(), new Button() },
        });
        App.Frame(100);
        int fills = image.Fills;
        Assert.Equal(0, TestApp.BytesFor(static () => App.Frame(1000)));
        Assert.Equal(fills, image.Fills);
    }

    [Fact]
    public void Neighbours_with_the_same_look_share_a_draw_call()
    {
        var own = new Material("Canvas/Image");
        Box Picture(Material? material = null) => new("Picture") { new RawImage { Picture = new(4, 4), Material = material } };
        using var screen = new TestScreen(Picture(), Picture(), Picture(own), Picture(),
            new Box("Mask") { new RectMask(), Picture(), Picture() });
        Assert.Equal(4, screen.Root.Get<Canvas>()!.Content.Batches.Count);

        // A draw call can use at most eight textures.
        for (int i = 0; i < 9; i++) screen.Root.Add(Picture());
        App.Frame();
        Assert.Equal(6, screen.Root.Get<Canvas>()!.Content.Batches.Count);
    }

    [Fact]
    public void A_mask_inside_a_soft_list_only_fades_at_the_ends_of_the_list()
    {
        using var screen = new TestScreen(new Box("List", Pin.At(Align.Centre, 100, 100))
        {
            new RectMask { Softness = new(0, 10) },
            new Box("Frame", Pin.At(Align.Centre, 40, 40)) { new RectMask(), new Box("Picture", Pin.Fill(-20)) { new Image() } },
        });

        var clip = screen.Root.Get<Canvas>()!.Content.Items[^1].Look.Clip!.Value;
        Assert.Equal(new Vector2(40), clip.Area.Size);
        Assert.Equal(100, clip.Fading.Height);
        Assert.True(clip.Fading.Width > 1e6f);
    }

    [Fact]
    public void A_graphic_that_is_moved_to_a_screen_after_its_creation_is_drawn()
    {
        using var screen = new TestScreen(new Box("Place"));
        var made = new Box("Made") { new Box("Hidden", active: false) { new Image() } };
        Scenes.Active.Add(made);
        made.Transform.SetParent(screen.Root.Transform.FindDeep("Place"));
        App.Frame();
        made.Transform.FindDeep("Hidden")!.Owner.Active = true;
        App.Frame();
        Assert.Equal(1, screen.Root.Get<Canvas>()!.Content.Batches.Count);
    }

    [Fact]
    public void Nested_masks_are_combined_and_the_ninth_level_logs_a_warning()
    {
        var box = new Box("Inside") { new Image() };
        for (int i = 9; i > 0; i--) box = new Box($"Mask {i}") { new Image(), new StencilMask(), box };
        using var screen = new TestScreen(box);

        Assert.Contains("Mask 9", Assert.Single(screen.Lines, line => line.Severity == Severity.Warning).Text);
        var second = screen.Root.Transform.FindDeep("Mask 2")!.Owner;
        Assert.Equal(1, Masks.Depth(second.Transform));
        Assert.Equal((3f, 1f, 2f), Stencil(second.Get<Image>()!.Drawn[0]));
        Assert.Equal((255f, 255f, 0f), Stencil(screen.Root.Transform.FindDeep("Inside")!.Owner.Get<Image>()!.Drawn[0]));
    }

    [Fact]
    public void The_masked_copy_of_a_material_follows_the_values_of_the_original()
    {
        var own = new Material("Canvas/Image");
        using var screen = new TestScreen(new Box("Mask")
        {
            new Image(), new StencilMask(), new Box("A") { new Image { Material = own } },
        });
        var drawn = screen.Root.Transform.FindDeep("A")!.Owner.Get<Image>()!.Drawn[0];
        own["_Progress"] = 0.5f;
        Masks.Follow(drawn);
        Assert.True(drawn.TryGet("_Progress", out float progress) && progress == 0.5f);
        Assert.Equal((1f, 1f, 0f), Stencil(drawn));
    }

    [Fact]
    public void Graphic_hooks_are_called_in_component_order()
    {
        using var screen = new TestScreen(new Box("A") { new Image(), new Hook("_First"), new Hook("_Second") });
        var image = screen.Root.GetBelow<Image>()!;
        var drawn = image.Drawn[0];
        Assert.True(drawn.TryGet("_First", out float first) && drawn.TryGet("_Second", out float second) && second > first);
        Assert.Equal(12, image.Mesh.Vertices.Length);
    }

    [Fact]
    public void Particles_on_a_canvas_are_drawn_with_it()
    {
        using var screen = new TestScreen(new Box("Petals") { new ParticleEffect { Rate = 60, Size = 20, Life = 10 } });
        App.Frame(10);
        var petals = screen.Root.Transform.FindDeep("Petals")!.Owner;
        int live = petals.Get<ParticleEffect>()!.Live.Length;
        Assert.True(live > 5);
        Assert.Equal(live * 4, petals.Get<Graphic>()!.Mesh.Vertices.Length);
    }

    static (float, float, float) Stencil(Material material) =>
        (Number(material, "_Stencil"), Number(material, "_StencilReadMask"), Number(material, "_StencilWriteMask"));
    static float Number(Material material, string name) => material.TryGet(name, out int number) ? number : -1;

    sealed class Counting : Image
    {
        public int Fills { get; private set; }

        protected override void Fill(UiMesh mesh)
        {
            Fills++;
            base.Fill(mesh);
        }
    }

    sealed class Hook(string name) : Component, IMeshHook, IMaterialHook
    {
        static int s_calls;

        public void Change(UiMesh mesh) => mesh.Quad(new(0, 0, 1, 1), default, Colour.White);

        public Material Change(Material material)
        {
            var copy = material.Copy();
            copy[name] = (float)++s_calls;
            return copy;
        }
    }
}

using Quorvik.Graphics;

public class PortraitTests
{
    [Fact]
    public void Portraits_are_taken_in_order_with_a_limit_per_frame()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        studio.MaxPortraitRenderPerFrame = 2;
        foreach (string name in new[] { "c", "a", "d", "b", "e" }) studio.GetPortraitTexture(new(name), "Small");
        App.Frame();
        Assert.Equal(["a", "b"], studio.Taken);
        App.Frame();
        Assert.Equal(["a", "b", "c", "d"], studio.Taken);
        App.Frame();
        Assert.Equal(["a", "b", "c", "d", "e"], studio.Taken);
        Assert.False(studio.IsOpen);
    }

    [Fact]
    public void Equal_portraits_share_a_picture_that_is_cached()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        int seen = 0;
        var first = studio.GetPortraitTexture(new("mare"), "Small")!;
        first.OnPortraitReady += () => seen++;
        Assert.Same(first, studio.GetPortraitTexture(new("mare"), "Small"));
        App.Frame(2);
        Assert.Equal(1, seen);
        studio.ReturnPortraitTexture(new("mare"), "Small");
        Assert.Equal(1, studio.PortraitsInUse);
        studio.ReturnPortraitTexture(new("mare"), "Small");
        Assert.Equal(0, studio.PortraitsInUse);
        Assert.True(studio.GetPortraitTexture(new("mare"), "Small")!.Ready);
        Assert.Equal(["mare"], studio.Taken);
    }

    [Fact]
    public void If_a_subject_fails_its_background_is_shown_and_the_next_request_tries_again()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        studio.Fails = true;
        studio.GetPortraitTexture(new("mare"), "Small");
        App.Frame(2);
        Assert.Equal(["mare alone"], studio.Taken);
        Assert.Contains(app.Lines, line => line.Severity == Severity.Error);
        studio.ReturnPortraitTexture(new("mare"), "Small");
        studio.Fails = false;
        studio.GetPortraitTexture(new("mare"), "Small");
        App.Frame(2);
        Assert.Equal(["mare alone", "mare"], studio.Taken);
    }

    [Fact]
    public void The_next_subject_waits_until_a_cancelled_one_is_removed()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        var slow = studio.Slow = new();
        studio.GetPortraitTexture(new("slow"), "Small");
        App.Frame();
        studio.ReturnPortraitTexture(new("slow"), "Small");
        studio.Slow = null;
        studio.GetPortraitTexture(new("next"), "Small");
        App.Frame(3);
        Assert.Equal(["slow"], studio.Prepared);
        slow.SetResult();
        App.Frame(2);
        Assert.Equal(["next"], studio.Taken);
    }

    [Fact]
    public void A_background_is_shown_until_the_subject_is_ready()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        studio.Slow = new();
        studio.GetPortraitTexture(new("mare"), "Small", initialiseBlankPortrait: true);
        App.Frame(3);
        Assert.Equal(1, studio.Backgrounds);
        Assert.Empty(studio.Taken);
    }

    [Fact]
    public void An_image_that_shows_a_portrait_while_being_enabled_releases_it_later()
    {
        using var app = new TestApp();
        var studio = Studio.Open();
        var image = new Image { ProfileSize = "Small" };
        var card = new Box("Card") { new Card(() => image.Show(new("mare"))), new Box("Image") { image } };
        Scenes.Active.Add(new Box("Screen") { new Canvas(), card });
        App.Frame();
        Assert.Equal(1, studio.PortraitsInUse);
        card.Active = false;
        Assert.Equal(0, studio.PortraitsInUse);
    }

    sealed class Image : APortraitUI<Studio, Sitter, Sitter.Key>;

    sealed class Card(Action show) : Component
    {
        protected override void OnEnable() => show();
    }

    sealed record Sitter(string Name) : IPortraitVisualData<Sitter, Sitter.Key>
    {
        public Key GetHash() => new(Name);
        public int CompareTo(Sitter other) => string.CompareOrdinal(Name, other.Name);

        public readonly record struct Key(string Name);
    }

    /// <summary>Records the subjects of its pictures.</summary>
    sealed class Studio : APortraitManager<Studio, Sitter, Sitter.Key>
    {
        string m_background = "";
        bool m_isAlone = true;

        public List<string> Prepared { get; } = [];
        public List<string> Taken { get; } = [];
        public int Backgrounds { get; private set; }
        public bool Fails { get; set; }
        public TaskCompletionSource? Slow { get; set; }
        public bool IsOpen { get; private set; }

        public static Studio Open()
        {
            var camera = new Camera { Enabled = false };
            var studio = new Studio
            {
                Camera = camera, PortraitSizeProfiles = new(new PortraitProfile("Small", 8, 8) { MaxUnusedCacheCount = 4 }),
            };
            Scenes.Kept.Add(new("Studio") { camera, studio });
            return studio;
        }

        protected override Task OnPreparePortrait(Sitter sitter)
        {
            Prepared.Add(sitter.Name);
            if (Fails) throw new InvalidOperationException("She won't stand.");
            return Slow?.Task ?? Task.CompletedTask;
        }

        protected override void OnPrepareAndShowBackground(Sitter sitter)
        {
            (m_background, IsOpen) = (sitter.Name, true);
            Backgrounds++;
        }

        protected override void OnShowPortrait()
        {
            m_isAlone = false;
            Taken.Add(m_background);
        }

        protected override void OnHidePortrait()
        {
            if (Fails && m_isAlone && IsOpen) Taken.Add($"{m_background} alone");
            m_isAlone = true;
        }

        protected override void OnHideBackground() => IsOpen = false;
    }
}

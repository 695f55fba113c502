using Quorvik.Graphics;

public class TextureCacheTests
{
    [Fact]
    public void A_texture_is_drawn_once_for_all_users_and_kept_afterwards()
    {
        using var app = new TestApp();
        var shelf = new Shelf(mostUnused: 1);
        var held = shelf.Cache.GetOrCreateTexture(1, "mare");
        Assert.Same(held, shelf.Cache.GetOrCreateTexture(1, "mare"));
        shelf.Cache.Release(1);
        Assert.Equal(0, shelf.Cache.UnusedCount);
        shelf.Cache.Release(1);
        shelf.Cache.Release(1);
        Assert.Equal(1, shelf.Cache.UnusedCount);
        Assert.Same(held, shelf.Cache.GetOrCreateTexture(1, "mare"));
        Assert.Equal(["mare"], shelf.Drawn);
    }

    [Fact]
    public void The_texture_that_is_unused_for_longest_is_replaced_first()
    {
        using var app = new TestApp();
        var shelf = new Shelf(mostUnused: 2);
        var pictures = new[] { 1, 2, 3 }.Select(hash => shelf.Cache.GetOrCreateTexture(hash, $"{hash}")).ToArray();
        foreach (int hash in new[] { 2, 1 })
        {
            App.Frame(1, 0.1);
            shelf.Cache.Release(hash);
        }
        Assert.Same(pictures[1], shelf.Cache.GetOrCreateTexture(4, "4"));
        // One unused texture is within the limit, so it is kept and the cache grows.
        Assert.DoesNotContain(shelf.Cache.GetOrCreateTexture(5, "5"), pictures);
        Assert.Same(pictures[0], shelf.Cache.GetOrCreateTexture(1, "again"));
        Assert.Equal(["1", "2", "3", "4", "5"], shelf.Drawn);
    }

    [Fact]
    public void Unused_textures_beyond_the_limit_are_destroyed()
    {
        using var app = new TestApp();
        var shelf = new Shelf(mostUnused: 0);
        var first = shelf.Cache.GetOrCreateTexture(1, "a");
        shelf.Cache.Release(1);
        Assert.Equal([first], shelf.Destroyed);
        Assert.NotSame(first, shelf.Cache.GetOrCreateTexture(1, "a"));
    }

    [Fact]
    public void Invalidated_textures_are_drawn_again()
    {
        using var app = new TestApp();
        var shelf = new Shelf(mostUnused: 2);
        shelf.Cache.GetOrCreateTexture(1, "held");
        foreach (int hash in new[] { 2, 3 })
        {
            shelf.Cache.GetOrCreateTexture(hash, "old");
            shelf.Cache.Release(hash);
        }
        shelf.Cache.FlushUnused(hash => hash != 3);
        foreach (int hash in new[] { 1, 2, 3 }) shelf.Cache.GetOrCreateTexture(hash, "new");
        Assert.Equal(["held", "old", "old", "new"], shelf.Drawn);

        shelf.IsDone = false;
        shelf.Cache.Release(2);
        shelf.IsDone = true;
        shelf.Cache.GetOrCreateTexture(2, "unfinished");
        Assert.Equal("unfinished", shelf.Drawn[^1]);
    }

    /// <summary>A cache that records which textures were drawn and destroyed.</summary>
    sealed class Shelf
    {
        public Shelf(int mostUnused) => Cache = new(8, mostUnused, Draw, Destroyed.Add, _ => IsDone);

        public TextureCacheManager<object, string, int> Cache { get; }
        public List<string> Drawn { get; } = [];
        public List<object> Destroyed { get; } = [];
        public bool IsDone { get; set; } = true;

        object Draw(object? texture, string what)
        {
            Drawn.Add(what);
            return texture ?? new();
        }
    }
}

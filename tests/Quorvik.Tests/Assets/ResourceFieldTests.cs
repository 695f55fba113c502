using Quorvik.Assets;

namespace Quorvik.Tests.Assets;

public class ResourceFieldTests
{
    [Fact]
    public void Fields_for_the_same_asset_share_it()
    {
        using var shelf = Open();
        BundleResourceField<string> one = new("A", "Hello"), other = new("A", "Hello");
        App.Wait(Task.WhenAll(one.Load(), other.Load()));
        Assert.Equal("I am A.", one.Resource);
        Assert.Same(one.Resource, other.Resource);
        one.Unload();
        Assert.NotNull(one.Resource);
        other.Unload();
        Assert.Null(one.Resource);
        other.Unload();
        Assert.Single(shelf.Errors);
    }

    [Fact]
    public void Loading_a_missing_asset_ends_with_null()
    {
        using var shelf = Open();
        BundleResourceField<string> missing = new("A", "Nothing"), closed = new("B", "Hello"), empty = new();
        App.Wait(Task.WhenAll(missing.Load(), missing.Load(), closed.Load(), empty.Load()));
        Assert.Null(missing.Resource);
        Assert.Equal((0, "Invalid Resource Target"), (BundleShelf.Manager.LoadCount, empty.ToString()));
    }

    [Fact]
    public void An_asset_that_is_released_while_it_loads_is_not_kept()
    {
        using var shelf = Open();
        var field = new BundleResourceField<string>("A", "Hello");
        var loading = field.Load();
        field.Unload();
        App.Wait(loading);
        Assert.Null(field.Resource);
    }

    [Fact]
    public void A_scope_loads_its_fields_in_order_and_accepts_late_ones()
    {
        using var shelf = Open();
        var told = new List<string?>();
        BundleResourceField<string> first = new("A", "Hello"), late = new("A", "Nothing");
        var scope = new BundleResourceFieldScope();
        scope.AddBundleResourceField(first, _ =>
        {
            told.Add(first.Resource);
            scope.AddBundleResourceField(late, _ => told.Add(late.Resource));
        });
        App.Wait(Task.WhenAll(scope.LoadPendingBundleResourceFields(), scope.LoadPendingBundleResourceFields()));
        Assert.Equal(["I am A.", null], told);
        scope.Dispose();
        Assert.Null(first.Resource);
    }

    static BundleShelf Open()
    {
        var shelf = new BundleShelf();
        shelf.Put("A");
        shelf.Open();
        BundleShelf.Manager.LoadAssetBundle("A");
        return shelf;
    }
}

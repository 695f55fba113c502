/*
 * Writes bundles of named assets to disk and checks how they are opened, shared, freed and refused
 * when damaged. Write saves the assets below the folder of the running TestApp, and Open waits for
 * the asynchronous Bundle.Open, so both need a live TestApp.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class BundleTests
{
    [Fact]
    public void A_bundle_returns_what_was_written_in_whatever_order()
    {
        using var app = new TestApp();
        // The floats take 1,200,000 bytes. From 46,341 on, i * i overflows and wraps around, which
        // still gives the same values on each run.
        float[] heights = [.. Enumerable.Range(0, 300_000).Select(i => MathF.Sin(i * i))];
        Bounds[] boxes = [new(new(1, 2, 3), new(4, 5, 6))];
        string text = string.Concat(Enumerable.Repeat("Möhren für Hazel. ", 500));
        string one = Write(app, "one", ("Heights", heights), ("Boxes", boxes), ("Text", text));
        // The subfolder leaves the file name the same, so the two files differ only in the order
        // of adding.
        string other = Write(app, "other/one", ("Text", text), ("Boxes", boxes), ("Heights", heights));
        Assert.Equal(File.ReadAllBytes(one), File.ReadAllBytes(other));

        var bundle = Open(one)!;
        Assert.Equal(("one", Bundle.HashOf(one)), (bundle.Name, bundle.Hash));
        Assert.Equal(["Boxes", "Heights", "Text"], bundle.Assets);
        Assert.Equal(heights, bundle.Load<float[]>("Heights"));
        Assert.Equal(boxes, Bundle.Get<Bounds[]>("Boxes"));
        Assert.Equal(text, bundle.Load<string>("Text"));
        // The text has 9000 characters, which are 10,000 bytes in UTF-8 because of the umlauts.
        // With the floats, that alone would reach the limit if it were stored as it is.
        Assert.True(new FileInfo(one).Length < 1_210_000, "the text was not packed");
    }

    [Fact]
    public void A_name_returns_the_same_object_as_long_as_it_is_in_use()
    {
        using var app = new TestApp();
        string path = Write(app, "shared", ("Numbers", new[] { 1, 2, 3 }));
        var bundle = Open(path)!;
        int[]? late = null;
        async Task LoadLate() => late = await bundle.LoadAsync<int[]>("Numbers");
        // The asynchronous load starts first, is overtaken by the direct one and ends after the
        // bundle is closed. It still has to return the same object.
        var loading = LoadLate();
        var held = bundle.Load<int[]>("Numbers")!;
        bundle.Close();
        App.Wait(loading);
        Assert.Same(held, late);
        // Opening the file again finds the array that is still held here, while the closed bundle
        // returns null.
        Assert.Same(held, Open(path)!.Load<int[]>("Numbers"));
        Assert.Null(bundle.Load<int[]>("Numbers"));
    }

    [Fact]
    public void Unused_assets_are_freed()
    {
        using var app = new TestApp();
        var bundle = Open(Write(app, "freed", ("Numbers", new int[1000])))!;
        var asset = LoadOnce(bundle);
        GC.Collect();
        Assert.False(asset.IsAlive);
    }

    [Fact]
    public void Of_the_assets_that_prefabs_request_only_the_latest_are_kept()
    {
        using var app = new TestApp();
        int[] large = new int[10_000_000];
        Open(Write(app, "builders", ("Barn", large), ("Fence", large), ("Tree", new int[10])));
        WeakReference tree = Get("Tree"), barn = Get("Barn");
        App.Frame();
        // This second request makes Tree newer than Barn, so Barn is the one that gives way to
        // Fence. The test holds only weak references, so whatever survives the collection is kept
        // by Bundle.
        Get("Tree");
        var fence = Get("Fence");
        GC.Collect();
        Assert.Equal((true, false, true), (tree.IsAlive, barn.IsAlive, fence.IsAlive));

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Get(string name) => new(Bundle.Get<int[]>(name));
    }

    /// <summary>
    /// Without inlining, no reference to the array stays behind in the frame of the caller, where
    /// it could keep the array alive during the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference LoadOnce(Bundle bundle) => new(bundle.Load<int[]>("Numbers"));

    [Theory]
    [InlineData(0, 'X')]       // no bundle
    [InlineData(4, (char)9)]   // another version
    [InlineData(32, (char)255)] // the list is longer than the file
    [InlineData(-1, ' ')]      // truncated
    public void A_damaged_bundle_opens_as_null_and_logs_one_line(int at, char value)
    {
        using var app = new TestApp();
        string path = Write(app, "damaged", ("Text", "Hay"));
        byte[] bytes = File.ReadAllBytes(path);
        if (at >= 0) bytes[at] = (byte)value;
        // A negative position stands for cutting off the last four bytes.
        File.WriteAllBytes(path, at >= 0 ? bytes : bytes[..^4]);
        Assert.Null(Open(path));
        Assert.Single(app.Lines);
    }

    [Fact]
    public void A_failed_load_returns_null_and_logs_one_line()
    {
        using var app = new TestApp();
        var bundle = Open(Write(app, "wrong", ("Numbers", new[] { 1, 2, 3 }), ("Text", "Hay")))!;
        Assert.Null(bundle.Load<float[]>("Numbers"));
        Assert.Null(bundle.Load<int[]>("Text"));
        Assert.Null(bundle.Load<string>("Missing"));
        Assert.Equal(3, app.Lines.Count);
        // Unlike Load, Get throws when no asset has the name.
        Assert.Throws<KeyNotFoundException>(() => Bundle.Get<string>("Missing"));
    }

    static string Write(TestApp app, string name, params (string Name, object Asset)[] assets)
    {
        var writer = new BundleWriter();
        foreach (var (asset, value) in assets) writer.Add(asset, value);
        // The name may contain a folder, as in "other/one", which is created if needed.
        string path = Path.Combine(app.Folder, name + ".bundle");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        writer.Save(path);
        return path;
    }

    static Bundle? Open(string path)
    {
        Bundle? bundle = null;
        async Task Load() => bundle = await Bundle.Open(path);
        App.Wait(Load());
        return bundle;
    }
}

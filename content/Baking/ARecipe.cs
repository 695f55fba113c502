namespace Content;

/// <summary>
/// Makes one bundle. Every recipe in this assembly is baked by itself, again whenever its inputs or its code have changed.
/// Recipes run side by side; the same inputs must give the same bytes.
/// </summary>
/// <param name="name">The bundle's name: "horse" becomes horse.bundle.</param>
/// <param name="inputs">The files below content/ that it reads, such as "tables/*.json".</param>
abstract class ARecipe(string name, params string[] inputs)
{
    readonly List<string> m_faults = [], m_remarks = [];
    Sources? m_sources;
    string m_output = "";

    public string Name => name;
    public IReadOnlyList<string> Inputs => inputs;
    /// <summary>Names of bundles that it reads itself: these are baked first, and when they change, it is baked again.</summary>
    public virtual IReadOnlyList<string> BuildsOn => [];

    /// <summary>Set when this machine lacks something that the bundle needs. The game does without it, and the next baking tries
    /// again.</summary>
    public string? Postponed { get; private set; }

    /// <summary>What the game can do without, and somebody should know.</summary>
    public IReadOnlyList<string> Remarks => m_remarks;

    public abstract void Bake(BundleWriter into);

    /// <summary>Returns all faults that were found.</summary>
    public IReadOnlyList<string> Bake(BundleWriter into, Sources sources, string output = "")
    {
        (m_sources, m_output) = (sources, output);
        m_faults.Clear();
        m_remarks.Clear();
        Postponed = null;
        try { Bake(into); }
        catch (Exception error) { m_faults.Add($"{name}: {error}"); }
        return m_faults;
    }

    /// <summary>The files its inputs name, below content/ and in order.</summary>
    protected IReadOnlyList<string> Files => m_sources!.Matching(inputs);

    protected string Text(string file) => File.ReadAllText(Allowed(file));
    /// <summary>Of a bundle that it builds on.</summary>
    protected string PathOf(string bundle) => Path.Combine(m_output, bundle + ".bundle");
    protected byte[] Bytes(string file) => File.ReadAllBytes(Allowed(file));

    /// <summary>Says what is wrong with a source; the bundle is not written, but all its faults are found first.</summary>
    protected void Fault(string file, string row, string field, string what)
    {
        lock (m_faults) m_faults.Add($"content/{file}, {row}, {field}: {what}");
    }

    protected void Remark(string what) => m_remarks.Add(what);

    protected void Postpone(string why) => Postponed = why;

    /// <summary>A file that is no input could change without the bundle being baked again.</summary>
    string Allowed(string file) =>
        Files.Contains(file) ? m_sources!.PathOf(file) : throw new FileNotFoundException($"{GetType().Name} has no input \"{file}\".");
}

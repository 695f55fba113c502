/// <summary>Lists the icons of coats; their bundle must be loaded.</summary>
static class HorseCoatIcons
{
    public const string Bundle = "coat-icons", None = "None";

    static readonly (string Tag, string Gene)[] s_charmTags = [("GreyVisual", "grey_dappled"), ("Blonde", "blonde_full")];

    public static IEnumerable<AHorseGene> Genes =>
    [
        .. BalancingManager.Get<HorseColourTable>().Rows, .. BalancingManager.Get<HorseDilutionTable>().Rows,
        .. BalancingManager.Get<HorsePatternTable>().Rows, .. BalancingManager.Get<HorseSootyTable>().Rows,
        .. BalancingManager.Get<HorseBlondeTable>().Rows, .. BalancingManager.Get<HorseGreyPercentageTable>().Rows,
        .. BalancingManager.Get<HorseFaceMarkingTable>().Rows, .. BalancingManager.Get<HorseLegMarkingTable>().Rows,
    ];

    public static string NameOf(AHorseGene gene) => "Coat/" + gene.ID;
    public static string NameOf(string tag) => "Tag/" + tag;

    /// <summary>An icon for each gene except "None".</summary>
    public static HorseCoatIconTextureDatabase OfGenes()
    {
        var all = new HorseCoatIconTextureDatabase();
        foreach (var gene in Genes.Where(gene => gene.ID != None)) all.Icons[gene.ID] = new(Bundle, NameOf(gene));
        return all;
    }

    /// <summary>An icon for each tag of a gene, and for tags that only charms use.</summary>
    public static HorseVisualIconDatabase OfTags()
    {
        var all = new HorseVisualIconDatabase();
        foreach (var (tag, gene) in s_charmTags) all.HorseIconToTag[tag] = new(Bundle, "Coat/" + gene);
        foreach (string tag in Genes.SelectMany(gene => gene.Tags)) all.HorseIconToTag[tag] = new(Bundle, NameOf(tag));
        return all;
    }
}

namespace Quorvik.UI;

/// <summary>Takes the colour out of the graphic beside it.</summary>
public sealed class UIDesaturate : AMaterialEffect
{
    static readonly NameId s_grey = "_Grey";

    /// <summary>1 leaves no colour.</summary>
    public float Desaturate { get; set => Change(ref field, value); } = 1;

    private protected override void Write(Material material) => material[s_grey] = Desaturate;
}

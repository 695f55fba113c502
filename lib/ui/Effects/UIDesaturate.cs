namespace Quorvik.UI;

/// <summary>Removes the colour from the graphic on the same object.</summary>
public sealed class UIDesaturate : AMaterialEffect
{
    static readonly NameId s_grey = "_Grey";

    /// <summary>From 0 for full colour to 1 for grey.</summary>
    public float Desaturate { get; set => Change(ref field, value); } = 1;

    private protected override void Write(Material material) => material[s_grey] = Desaturate;
}

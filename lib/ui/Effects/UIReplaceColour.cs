namespace Quorvik.UI;

/// <summary>Shows the graphic on the same object in a single colour, as a silhouette.</summary>
public sealed class UIReplaceColour : AMaterialEffect
{
    static readonly NameId s_replace = "_Replace";

    /// <summary>The alpha value determines how much of the original colours is replaced.</summary>
    public Colour ReplaceColour { get; set => Change(ref field, value); } = Colour.White;

    private protected override void Write(Material material) => material[s_replace] = (Vector4)ReplaceColour;
}

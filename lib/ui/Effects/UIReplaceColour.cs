namespace Quorvik.UI;

/// <summary>Shows the graphic beside it in one colour, as a silhouette.</summary>
public sealed class UIReplaceColour : AMaterialEffect
{
    static readonly NameId s_replace = "_Replace";

    /// <summary>Its alpha says how much of the old colours is gone.</summary>
    public Colour ReplaceColour { get; set => Change(ref field, value); } = Colour.White;

    private protected override void Write(Material material) => material[s_replace] = (Vector4)ReplaceColour;
}

namespace Quorvik.UI;

/// <summary>Also lets the letters slide in from the right and out to the left. This game doesn't use it.</summary>
public sealed class SmartTextSlideFadeFX : SmartTextFadeFX
{
    static readonly NameId s_slideGap = "_slideGap";

    /// <summary>The distance in canvas units.</summary>
    public float SlideGap { get; set => Change(ref field, value); } = 20;

    private protected override void Write(Material material)
    {
        base.Write(material);
        material[s_slideGap] = SlideGap;
    }
}

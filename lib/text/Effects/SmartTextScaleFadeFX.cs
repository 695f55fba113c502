namespace Quorvik.UI;

/// <summary>Also changes the size of the letters while they fade. This game doesn't use it.</summary>
public sealed class SmartTextScaleFadeFX : SmartTextFadeFX
{
    static readonly NameId s_fadeInScale = "_fadeInScale", s_fadeOutScale = "_fadeOutScale";

    /// <summary>The scale at which letters start to appear.</summary>
    public float FadeInScale { get; set => Change(ref field, value); }
    /// <summary>The scale at which letters disappear.</summary>
    public float FadeOutScale { get; set => Change(ref field, value); } = 2;

    protected override void Change(UiMesh mesh)
    {
        var corners = mesh.Vertices;
        for (int i = 0; i + 3 < corners.Length; i += 4)
        {
            var middle = (corners[i].Position + corners[i + 1].Position + corners[i + 2].Position + corners[i + 3].Position) / 4;
            for (int corner = i; corner < i + 4; corner++) corners[corner].Normal = corners[corner].Position - middle;
        }
        base.Change(mesh);
    }

    private protected override void Write(Material material)
    {
        base.Write(material);
        material[s_fadeInScale] = FadeInScale - 1;
        material[s_fadeOutScale] = FadeOutScale - 1;
    }
}

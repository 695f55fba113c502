using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Draws the graphic beside it with an effect; several of them can be together.</summary>
public abstract class AMaterialEffect : CanvasPart, IMaterialHook
{
    internal const string EffectsShader = "Canvas/Effects", PlainShader = "Canvas/Image";

    readonly Dictionary<Material, Material> m_copies = [];
    readonly HashSet<Material> m_written = [];

    Material IMaterialHook.Change(Material material)
    {
        if (GetMaterialForModification(material) is not { } own)
        {
            Log.Warning(LogID.UI, "{0} has no effect on {1}, which is drawn by {2}.", GetType().Name, Transform.Path, material.Shader.Name);
            return material;
        }
        m_written.Add(own);
        Write(own);
        return own;
    }

    /// <summary>Null where the graphic draws in a way of its own, which would be lost.</summary>
    private protected virtual Material? GetMaterialForModification(Material material) => material.Shader.Name switch
    {
        PlainShader => CopyOf(material, EffectsShader),
        // Another effect beside it has made a copy already.
        EffectsShader => material,
        _ => null,
    };

    /// <summary>Gives a material the values of the effect.</summary>
    private protected abstract void Write(Material material);

    private protected void Refresh()
    {
        foreach (var material in m_written) Write(material);
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Refresh();
    }

    protected override void OnEnable() => Owner.Get<Graphic>()?.MarkMaterial();

    protected override void OnDisable()
    {
        m_written.Clear();
        m_copies.Clear();
        Owner.Get<Graphic>()?.MarkMaterial();
    }

    private protected Material CopyOf(Material material, string shader)
    {
        if (!m_copies.TryGetValue(material, out var copy)) m_copies[material] = copy = new(shader);
        copy.Reset();
        copy.CopyFrom(material);
        return copy;
    }
}

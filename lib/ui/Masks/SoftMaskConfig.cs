using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Which shader draws below soft masks what its own shader would draw whole.</summary>
public sealed class SoftMaskConfig
{
    static SoftMaskConfig? s_default;

    readonly Dictionary<string, string> m_shaderReplacements = [], m_shaderReplacementsDict = [];

    /// <summary>The game's; images and texts can be masked without one.</summary>
    public static SoftMaskConfig Instance =>
        ConfigManager.Instance.GetConfig<SoftMaskConfig>() ?? (s_default ??= new SoftMaskConfig().SetDefaultShaders());

    /// <summary>Null when there is none.</summary>
    public string? FindReplacementShader(Material material) => m_shaderReplacementsDict.GetValueOrDefault(material.Shader.Name);

    /// <summary>The newest for an original counts.</summary>
    public SoftMaskConfig AddReplacementPair(string original, string replacement)
    {
        m_shaderReplacements[original] = replacement;
        ReloadCache();
        return this;
    }

    /// <summary>Leaves out pairs that lack a shader: rather whole than grey.</summary>
    public void ReloadCache()
    {
        m_shaderReplacementsDict.Clear();
        foreach (var (original, replacement) in m_shaderReplacements)
            if (Shader.Exists(original) && Shader.Exists(replacement)) m_shaderReplacementsDict.Add(original, replacement);
    }

    public SoftMaskConfig SetDefaultShaders() => AddReplacementPair(AMaterialEffect.PlainShader, AMaterialEffect.EffectsShader);
}

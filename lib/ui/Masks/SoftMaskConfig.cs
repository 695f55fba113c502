using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Which shader draws below soft masks what its own shader would draw whole.</summary>
public sealed class SoftMaskConfig
{
    static SoftMaskConfig? s_default;

    readonly Dictionary<string, string> m_shaderReplacements = [];

    /// <summary>The game's; images and texts can be masked without one.</summary>
    public static SoftMaskConfig Instance =>
        ConfigManager.Instance.GetConfig<SoftMaskConfig>() ?? (s_default ??= new SoftMaskConfig().SetDefaultShaders());

    /// <summary>Null when there is none.</summary>
    public string? FindReplacementShader(Material material) => m_shaderReplacements.GetValueOrDefault(material.Shader.Name);

    /// <summary>The newest for an original counts.</summary>
    public SoftMaskConfig AddReplacementPair(string original, string replacement)
    {
        m_shaderReplacements[original] = replacement;
        return this;
    }

    public SoftMaskConfig SetDefaultShaders() => AddReplacementPair(AMaterialEffect.PlainShader, AMaterialEffect.EffectsShader);
}

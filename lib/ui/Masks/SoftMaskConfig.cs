using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Defines which shaders replace those that don't support soft masks.</summary>
public sealed class SoftMaskConfig
{
    static SoftMaskConfig? s_default;

    readonly Dictionary<string, string> m_shaderReplacements = [], m_shaderReplacementsDict = [];

    /// <summary>The game's config. Without one, images and texts can still be masked.</summary>
    public static SoftMaskConfig Instance =>
        ConfigManager.Instance.GetConfig<SoftMaskConfig>() ?? (s_default ??= new SoftMaskConfig().SetDefaultShaders());

    /// <summary>Returns null if there is no replacement.</summary>
    public string? FindReplacementShader(Material material) => m_shaderReplacementsDict.GetValueOrDefault(material.Shader.Name);

    /// <summary>Replaces an earlier entry for the same shader.</summary>
    public SoftMaskConfig AddReplacementPair(string original, string replacement)
    {
        m_shaderReplacements[original] = replacement;
        ReloadCache();
        return this;
    }

    /// <summary>Leaves out pairs with a missing shader: showing a graphic unmasked is better than showing it grey.</summary>
    public void ReloadCache()
    {
        m_shaderReplacementsDict.Clear();
        foreach (var (original, replacement) in m_shaderReplacements)
            if (Shader.Exists(original) && Shader.Exists(replacement)) m_shaderReplacementsDict.Add(original, replacement);
    }

    public SoftMaskConfig SetDefaultShaders() => AddReplacementPair(AMaterialEffect.PlainShader, AMaterialEffect.EffectsShader);
}

using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>Base class of effects that change how the graphic on the same object is drawn. Several effects can be combined.</summary>
public abstract class AMaterialEffect : CanvasPart, IMaterialHook
{
    internal const string EffectsShader = "Canvas/Effects", PlainShader = "Canvas/Image";

    UIMaterialModifierHandler MaterialModifierHandler => field ??= new(this);

    Material IMaterialHook.Change(Material material)
    {
        if (ShaderFor(material) is not { } shader)
        {
            Log.Warning(LogID.UI, "{0} has no effect on {1}, which is drawn by {2}.", GetType().Name, Transform.Path, material.Shader.Name);
            return material;
        }
        var own = MaterialModifierHandler.GetMaterialForModification(material, shader);
        Write(own);
        return own;
    }

    /// <summary>Returns null if the graphic uses a shader that the effect can't replace.</summary>
    private protected virtual string? ShaderFor(Material material) =>
        material.Shader.Name is PlainShader or EffectsShader ? EffectsShader : null;

    /// <summary>Writes the effect's values to a material.</summary>
    private protected abstract void Write(Material material);

    private protected void Change<T>(ref T field, T value)
    {
        if (!SetPropertyUtility.Set(ref field, value)) return;
        for (int part = 0; MaterialModifierHandler.MaterialForRendering(part) is { } drawn; part++)
            if (ShaderFor(drawn) != null) Write(drawn);
    }

    protected override void OnEnable() => MaterialModifierHandler.Invalidate();
    protected override void OnDisable() => MaterialModifierHandler.Invalidate();
}
